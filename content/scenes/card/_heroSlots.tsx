import { Btn, RedDot, SlotExpired, SlotLevel, SlotLock, WearSlot } from "#kit";

/** Gear stands on the left of the hero, the rest of what he carries on the right. */
const places = { left: 16, right: 628, top: 176, step: 116 };
const left = (row: number) => ({ x: places.left, y: places.top + row * places.step });
const right = (row: number) => ({ x: places.right, y: places.top + row * places.step });

/** What a hero wears, around his figure. The treasure stands last, since not every hero has a place for one. */
export const EquipSlots = () => (
  <>
    {[0, 1, 2, 3].map(slot => (
      <WearSlot var={`boxEquip${slot}`} is="card.runtime.CardEquipGrid" kind={slot} {...left(slot)}>
        <SlotExpired />
      </WearSlot>
    ))}
    {[0, 1].map(place => (
      <WearSlot var={`boxEquip${4 + place}`} is="Rune.RuinItem" {...right(place)}>
        <SlotLock name="imgLock" />
      </WearSlot>
    ))}
    <WearSlot var="boxEquip7" is="card.runtime.FairyGrid" {...right(2)}>
      <SlotLevel />
      <SlotLock name="lock" />
    </WearSlot>
    <WearSlot var="boxEquip6" is="card.runtime.JewelEquipGrid" {...right(3)}>
      <SlotLevel />
      <SlotExpired />
      <SlotLock name="lock" />
    </WearSlot>
    <RedDot var="imgTipRune0" x={706} y={176} />
    <RedDot var="imgTipRune1" x={706} y={292} />
    <Btn var="btnEquip" label="一键穿戴" size="small" color="green" x={8} y={648}>
      <RedDot var="imgTipEquip" x={104} y={-8} />
    </Btn>
    <Btn var="btnDropAll" label="一键卸下" size="small" color="blue" x={8} y={648} visible={false} />
  </>
);
