/** What can happen between the player and somebody else. */
export class FriendEvent {
  static readonly ONLINE = 1;
  static readonly OFFLINE = 2;
  static readonly ADD = 3;
  static readonly LOST = 4;
  static readonly BLOCKED = 5;
  static readonly DIS_BLOCKED = 6;
}
