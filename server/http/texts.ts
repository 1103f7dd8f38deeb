/** What the server screen shows when it opens. */
export const notices = [
  {
    type: "欢迎",
    content:
      "欢迎来到晨曦大陆！<br/><br/>召集英雄，排兵布阵，看他们为你而战。离开的时候，他们也不会停下脚步。<br/><br/>第一次来？直接进入游戏，为自己取个名字就可以出发了。",
  },
  {
    type: "提示",
    content: "游客的进度保存在这台设备的浏览器中。在登录界面选择“注册并绑定”，就能在任何地方用账号继续你的旅程。",
  },
];

/** The texts behind the links of the login, by the addresses that the page's settings name. */
export const agreements = new Map([
  [
    "agreement",
    `用户协议

1. 本游戏运行在你自己的电脑上，账号与进度都保存在本机。
2. 请为角色取一个让大家都愉快的名字。
3. 适度游戏，享受生活。`,
  ],
  [
    "privacy",
    `隐私政策

1. 本机服务器只保存账号名、加密后的密码和游戏进度。
2. 这些数据不会离开你的电脑。
3. 删除 data 文件夹，即可清除全部数据。`,
  ],
]);
