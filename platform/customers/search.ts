import { holdsWord } from '../fields'
import type { Customer } from '../stores/customers'

/** Those whose name, contact or phone holds the word of a search. */
export const foundBy = (word: unknown, customers: Customer[]) => customers.filter(({ name, contact, phone }) => holdsWord(word, name, contact, phone))
