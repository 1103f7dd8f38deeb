import { Container } from "./Container";

/** The warehouse. */
export class Vault extends Container {}
