/**
 * A server path as a feature's `endpoints.ts` lists it under its key. Where the two applications ask different services
 * for the same thing, the entry names both.
 */
export type Endpoint = string | { main: string; framework: string }

/** A feature's table of endpoint keys; a key that is not in it does not compile. */
export const endpoints = <const T extends Record<string, Endpoint>>(table: T): T => table

/** What the platform's administrators have set, each under its `code`. Any feature may ask for some of it. */
export const DISPOSE_BY_CODE = '/query/system/config/dispose-by-code'
