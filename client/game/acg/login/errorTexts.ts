/**
 * Turns numeric result codes of login, role creation and role selection into Chinese text. Each
 * group has its own table and lookup function, and a code missing from its table gets the shared
 * fallback, so a lookup never yields undefined.
 */
const unknown = "未知错误";

const login = new Map([
  [-1, "账号已登录"],
  [-2, "服务器异常"],
  [-4, "密码错误"],
  [-5, "错误次数太多，封停账号10分钟"],
  [-6, "登录间隔太短"],
  [-7, "账号不存在"],
  [-8, "账号未在本服务器激活"],
  [-15, "账号被封停"],
  [-20, "通知网关失败，联系系统管理员"],
  [-25, "登录超时"],
  [-26, "登录验证错误"],
  [-27, "服务器已满员"],
  [-30, "找不到该账号或IP不正常"],
  [-50, "该用户账号未登录"],
  [-51, "该用户账号已登录"],
  [-55, "服务器维护中"],
  [-56, "角色数据正在存档"],
  [-100, "该服务器不存在角色"],
  [-101, "角色已在其他服务器登录"],
]);

/**
 * 223 and 235 share one text, as do 242 and 246, so a text can't be traced back to a single code.
 */
const creation = new Map([
  [221, "编码错误"],
  [222, "操作过快,请稍后再试"],
  [223, "角色名服务器异常"],
  [224, "插入角色数据失败"],
  [225, "游戏数据库异常"],
  [235, "角色名服务器异常"],
  [240, "角色名过长"],
  [241, "角色名重复"],
  [242, "角色名存在非法字符"],
  [243, "其他区存在角色"],
  [244, "正在游戏中"],
  [245, "角色数量过多"],
  [246, "角色名存在非法字符"],
]);

const selection = new Map([
  [-40, "选择的角色不存在"],
  [-41, "角色所在服务器正在维护中"],
  [-42, "角色已被删除"],
  [-43, "游戏服务器维护中"],
]);

/** Why the login server or the game server doesn't let an account in. */
export const loginError = (code: number): string => login.get(code) ?? unknown;
export const creationError = (code: number): string => creation.get(code) ?? unknown;
export const selectionError = (code: number): string => selection.get(code) ?? unknown;
