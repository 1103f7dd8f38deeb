/*
 * Draws one waiting event on the map and passes a tap on it to the right place. The constructor
 * looks up the row of the event's type once, lays the icon over its shadow and has renderEvent
 * choose the picture and start the bob. A tap runs handleEvent, which hands the guard and the
 * place in his area either to the panel for that type or straight to takeEvent.
 */
import { ScaleButton } from "#client/customUI/ScaleButton";
import { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { YYTween } from "#client/game/acg/render/sysTools/utils/YYTween";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { create } from "#engine/create";
import { FRiftBoxPanel } from "./FRiftBoxPanel";
import { FRiftEventType } from "./FRiftEventType";
import { FRiftGamePanel } from "./FRiftGamePanel";
import { FRiftMythEventPanel } from "./FRiftMythEventPanel";
import { FRiftQuestPanel } from "./FRiftQuestPanel";
import { takeEvent } from "./takeEvent";

const SIZE = 90;
const BOB = { height: 20, ms: 1000 };

/** Something that waits in the area of a beaten guard: an icon that bobs until somebody taps it. */
export class EventGrid extends ScaleButton {
  static readonly getEvent = takeEvent;

  readonly icon = create(IconApe, "", false, false);
  private readonly _shadow = create(IconApe, "touying.png", true, true);
  private readonly _eventTpl;

  constructor(
    /** The guard, and the place in his area. */
    private readonly _subID: number,
    private readonly _eventIndex: number,
    private readonly _eventObj: netData.stEvent,
  ) {
    super();
    // Has to be set before renderEvent runs at the end of the constructor, since that takes the
    // icon from it.
    this._eventTpl = QueryTools.findTpl(this.type, "mydb_shenjieqiyu_tbl");
    this.size(114, 112);
    this.anchorX = this.anchorY = 0.5;
    this.addChild(this._shadow).pos(SIZE / 2, SIZE);
    this._shadow.anchorX = this._shadow.anchorY = 0.5;
    this.icon.size(SIZE, SIZE);
    this.addChild(this.icon);
    this.on("click", this, this.handleEvent);
    this.renderEvent();
  }

  private get type(): number {
    return this._eventObj.info!.itemid;
  }

  renderEvent(): void {
    // A thing to pick up shows the icon of the item itself, whose id is in parm1; all other types
    // show the icon of their own row.
    const picture =
      this.type === FRiftEventType.PICK
        ? QueryTools.findTpl(this._eventObj.parm1, "mydb_item_base_tbl_utf8")?.icon
        : this._eventTpl?.icon;
    // Without a row or an icon the name stays empty, so "undefined.png" is never asked for.
    this.icon.resID = picture ? `${picture}.png` : "";
    YYTween.to(this.icon, { y: -BOB.height }, BOB.ms);
  }

  /** Some have a panel of their own, all others are taken at once. */
  handleEvent(): void {
    const { _subID: guard, _eventIndex: index } = this;
    // What parm1 means depends on the type: an item id for PICK, a group for questions and myth
    // events.
    const { parm1: group } = this._eventObj;
    switch (this.type) {
      case FRiftEventType.QUESTION:
        return FRiftQuestPanel.getMe().showQuest(guard, index, group);
      case FRiftEventType.MYTH_EVENT:
        return FRiftMythEventPanel.getMe().showEvent(guard, index, group);
      case FRiftEventType.BOX:
        return FRiftBoxPanel.getMe().showBox(guard, index);
      case FRiftEventType.GAME:
        return FRiftGamePanel.getMe().showGame(guard, index);
      default:
        takeEvent(guard, index);
    }
  }

  dispose(): void {
    this.destroy();
  }
}
