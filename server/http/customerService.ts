/** Whom players can turn to who have recharged much. Whoever runs a world for others fills in the accounts. */
export const customerService = {
  content: "少侠，我是你的专属管家。{br}充值、账号、游戏里的难处，都可以告诉我。{br}{#a57610 每天9:00至22:00恭候}",
  qq: "qq@example.com",
  wx: "service@example.com",
  img: "ui/common/img_guanjia.png",
  /** So many yuan it takes. */
  amount: 500,
};
