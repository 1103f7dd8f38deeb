import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** The frames of players' portraits. */
export class PortBorderTpl extends rowsOf({
  id: int("头像框ID"),
  name: text("头像框名称"),
  namePic: text("名称图片"),
  sortIndex: int("头像框排序"),
  pic: text("头像框图片"),
  /** Effects with "_" between, "0" for none. */
  eff: text("头像框特效"),
  desc: text("头像框说明"),
  /** 0 for those that last. */
  expireT: int("头像框时长"),
  /** The action that leads to where it is won. */
  action: int("跳转面板"),
}) {}
