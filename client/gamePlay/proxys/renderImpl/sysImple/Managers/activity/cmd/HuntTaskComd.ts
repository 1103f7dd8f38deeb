/** Messages of the adventure's tasks. */
export class HuntTaskComd {
  static readonly MSG_TASK = "28.87";
  static readonly REQ_RWD = "28.88";
  static readonly RET_RWD = "28.88";
}
