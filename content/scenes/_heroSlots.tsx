import { cells } from "#builder/art/names";
import { Btn, RedDot } from "#kit";

/** Gear stands on the left of the hero, the rest of what he carries on the right. */
const slots = [0, 1, 2, 3, 4, 5, 6, 7];
const placeOf = (slot: number) => ({ x: slot < 4 ? 16 : 628, y: 176 + (slot % 4) * 116 });

/** What a hero wears, around his figure. */
export const EquipSlots = () => (
  <>
    {slots.map(slot => (
      <box var={`boxEquip${slot}`} width={106} height={106} {...placeOf(slot)}>
        <picture {...cells.empty} alpha={0.8} />
      </box>
    ))}
    <RedDot var="imgTipRune0" x={716} y={168} />
    <RedDot var="imgTipRune1" x={716} y={284} />
    <Btn var="btnEquip" label="一键穿戴" size="small" color="green" x={8} y={648}>
      <RedDot var="imgTipEquip" x={104} y={-8} />
    </Btn>
    <Btn var="btnDropAll" label="一键卸下" size="small" color="blue" x={8} y={648} visible={false} />
  </>
);
