import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** What players see of things that wait in the dreamland, by `FRiftEventType`. */
export class FRiftEventTpl extends rowsOf({
  id: int("类型"),
  /** Whether the event is taken by itself. */
  auto: int("是否自动拾取"),
  name: text("类型名称"),
  icon: text("图标"),
}) {}
