import { deedGoal, stateGoal } from "#server/feature";

// What tables ask of players, by the numbers in their column 目标类型. Whoever has tasks imports this file.

stateGoal(1, player => player.level);

// heroes
stateGoal(101, ({ heroes }) => heroes.all.length);
stateGoal(102, ({ heroes }) => Math.max(0, ...heroes.all.map(({ lev }) => lev)));
stateGoal(103, ({ heroes }) => heroes.bestStar);
deedGoal(104, "starUp");
