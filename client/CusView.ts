import { Container } from "#engine/Container";

/** Marks a place in a scene; it shows nothing and does nothing. */
export class CusView extends Container {}
