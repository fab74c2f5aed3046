/*
 * Registers the account routes by handing one studio to each group in turn, from texted codes and
 * sign-in to the points and their ledger.
 */
import type { Studio } from '../studio.ts'
import { carrierRoutes } from './carrier.ts'
import { ownAccountRoutes } from './own-account.ts'
import { ledgerRoutes } from './ledger.ts'
import { pointsRoutes } from './points.ts'
import { signInRoutes } from './sign-in.ts'
import { smsRoutes } from './sms-codes.ts'

export function accountRoutes(studio: Studio) {
  smsRoutes(studio)
  signInRoutes(studio)
  carrierRoutes(studio)
  ownAccountRoutes(studio)
  pointsRoutes(studio)
  ledgerRoutes(studio)
}
