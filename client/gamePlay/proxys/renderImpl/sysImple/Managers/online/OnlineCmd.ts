/** The command ids of the rewards for being online. */
export const OnlineCmd = {
  MSG_ONLINE_INFO: "28.44",
  REQ_RET_ONLINE_RWD: "28.45",
} as const;
