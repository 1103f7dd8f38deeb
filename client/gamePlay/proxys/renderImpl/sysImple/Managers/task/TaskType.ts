/** The pages of the screen with the player's tasks. */
export class TaskType {
  static readonly DAILY_TASK = 1;
  static readonly WEEK = 2;
  static readonly ACHIEVEMENT = 3;
}
