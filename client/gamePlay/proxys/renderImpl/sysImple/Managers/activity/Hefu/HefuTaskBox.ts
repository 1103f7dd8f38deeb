import { GoalBox } from "../GoalBox";

/** A task of the celebration. */
export class HefuTaskBox extends GoalBox {}
