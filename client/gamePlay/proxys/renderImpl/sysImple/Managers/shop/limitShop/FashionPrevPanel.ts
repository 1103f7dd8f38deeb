/*
 * Shows a hero in one costume of the shop, with its name, description and attributes. A caller
 * hands the pack to the one shared panel, which keeps it and then opens; the texts and the model
 * are filled in from it once the panel is open.
 */
import type { PlayerUIRole } from "#client/gamePlay/proxys/avatarImpl/role/PlayerUIRole";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { ModelType } from "#client/gamePlay/proxys/logicImpl/types/ModelType";
import { create } from "#engine/create";
import { pifuzhanshiUI } from "#ui/pifuzhanshiUI";
import { AttrType } from "../../attr/AttrType";
import { FeatureTool } from "../../feature/FeatureTool";
import { ManagerBase } from "../../ManagerBase";
import { single } from "../../Others/single";
import type { FashionPack } from "./FashionPack";

/** A hero tries a costume on. */
export class FashionPrevPanel extends ManagerBase<pifuzhanshiUI> {
  private _pack!: FashionPack;
  private _model?: PlayerUIRole;

  static readonly getMe = single(() => create(FashionPrevPanel));

  constructor() {
    super(pifuzhanshiUI);
  }

  protected override readonly keepsOthers = true;

  showFashion(pack: FashionPack): void {
    // Must come before opening, because afterOpen reads the pack.
    this._pack = pack;
    this.openMe();
  }

  override afterOpen(): void {
    const { labName, labDesc, listAttr } = this._ui;
    const { skin } = this._pack;
    const { baseInfo } = QueryTools.readItemTemplate({ dwBaseId: skin.itemID });
    this.showModel(skin.modelUI);
    labName.text = `${skin.name}(${baseInfo.typeName})`;
    labDesc.html = baseInfo.desc;
    listAttr.array = AttrType.splitAsPair(skin.attrs);
  }

  private showModel(model: string): void {
    // Later costumes are put on the model that is already there, so figures don't pile up in the
    // box. If none could be made, the next opening tries again.
    if (this._model) return this._model.changeModel({ type: ModelType.CLOTHS, model });
    this._model = FeatureTool.getUIModel(model, false);
    if (this._model) this._ui.boxModel.addChild(this._model);
  }
}
