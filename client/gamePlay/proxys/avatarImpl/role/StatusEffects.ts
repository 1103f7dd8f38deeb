import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { Container } from "#engine/Container";
import type { RoleBase } from "./RoleBase";

/** What the row of a status says of its looks. "0" and nothing mean none. */
export interface StatusLook {
  readonly id: number;
  /** "<effect>_<1 for the bottom>" between "|". */
  readonly effID?: string;
  /** "<effect>_<motion>" between "|", and so for each stack count between ",". */
  readonly stackableEff?: string;
  readonly isFrameEff?: number;
  /** 0 puts the effects under the body. */
  readonly coverRole?: number;
  readonly hideByDeath?: number;
}

interface Wanted {
  id: string;
  motion?: string;
  bottom?: boolean;
}

type Effect = Container & { dispose(): void };

/** The effects of a role's statuses. */
export class StatusEffects {
  private readonly _shown = new Map<number, { count: number; effects: Effect[]; hideByDeath: boolean }>();

  constructor(private readonly _role: RoleBase) {}

  /** Shows a status; again only when it is stacked another time. */
  add(row: StatusLook, count: number): void {
    const shown = this._shown.get(row.id);
    if (shown?.count === count) return;
    if (shown) this.remove(row.id);
    const wanted = effectsOf(row, count);
    if (!wanted) return;
    const effects = wanted.map(effect => this.play(effect, row)).filter(effect => effect !== undefined);
    this._shown.set(row.id, { count, effects, hideByDeath: Boolean(row.hideByDeath) });
    this.refresh();
  }

  private play({ id, motion, bottom }: Wanted, { isFrameEff, coverRole }: StatusLook): Effect | undefined {
    const effect = isFrameEff
      ? ResGetTools.playEffect(this._role, id, motion ?? "start", true)
      : ResGetTools.playSkEffect(this._role, id, motion ?? "texiao", true);
    if (effect && (bottom || !coverRole)) this._role.setChildIndex(effect, 0);
    return effect;
  }

  remove(statusId: number): void {
    for (const effect of this._shown.get(statusId)?.effects ?? []) effect.dispose();
    this._shown.delete(statusId);
  }

  removeAll(): void {
    for (const statusId of this._shown.keys()) this.remove(statusId);
  }

  /** Some are not seen on the dead. */
  refresh(): void {
    for (const { effects, hideByDeath } of this._shown.values())
      if (hideByDeath) for (const effect of effects) effect.visible = !this._role.dead;
  }
}

function effectsOf({ effID, stackableEff }: StatusLook, count: number): Wanted[] | undefined {
  if (stackableEff && StrTools.validResID(stackableEff)) {
    const ofCount = stackableEff.split(",")[count - 1];
    return ofCount ? StrTools.splitAsPair(ofCount).map(([id, motion]) => ({ id, motion: motion || undefined })) : [];
  }
  if (!effID || !StrTools.validResID(effID)) return undefined;
  return StrTools.splitAsPair(effID).map(([id, flag]) => ({ id, bottom: Boolean(Number(flag)) }));
}
