/** A failure of the user centre; its message is meant for the user. */
export class MineUnavailable extends Error {}
