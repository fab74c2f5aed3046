/** Stands apart, so that a start without reservations loads none of their code. */
export const appointmentsKey = 'mine_appointments'
