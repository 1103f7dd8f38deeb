/*
 * Builds the full-height screen of a hero's gear, with the model between four slots and the
 * attributes and buttons below. Three layers are pinned apart from each other: the background to
 * top and bottom, the content to the vertical centre, and the back button 18 above the lower edge.
 * That button therefore has to stay outside the content box, or it would move with the centre and
 * not with the edge.
 */
import { heroes } from "#builder/art/names";
import { colors, sizes } from "#builder/art/palette";
import { Btn, Frame, Mark, OnDark, Sign, SlotLevel, WearSlot } from "#kit";
import { gearAttribute } from "./_divineGear";

/**
 * The order counts: the index gives each slot its var, so 护腕 at index 2 becomes box3, and moving
 * an entry renames the slots after it. The columns mirror each other for a slot 106 wide, since
 * 750 - 586 - 106 = 58. Captions start 114 below the slot's y, here 610 + 114 = 724.
 */
const places = [
  { x: 58, y: 300, name: "戒甲" },
  { x: 586, y: 300, name: "项链" },
  { x: 58, y: 610, name: "护腕" },
  { x: 586, y: 610, name: "指环" },
];

/** A hero in the light before all things, and the four pieces that come from there. */
export default (
  <scene width={750} height={1334} pin={{ top: 0, bottom: 0 }}>
    <picture skin="ui/common/bg_hundun.jpg" width={750} height={1334} mouse pin={{ top: 0, bottom: 0 }} />
    <box width={750} height={1334} mouseThrough pin={{ centerY: 0 }}>
      <box var="boxEff" x={375} y={690} width={1} height={1} />
      <box var="boxModel" x={375} y={694} width={1} height={1} scale={1.7} />
      {places.map(({ x, y, name }, index) => (
        <>
          <WearSlot var={`box${index + 1}`} is="sz.runtime.SZEquipGrid" x={x} y={y}>
            <SlotLevel />
            <picture name="camp" width={30} height={30} visible={false} />
          </WearSlot>
          <OnDark text={name} x={x} y={y + 114} width={106} align="center" fontSize={sizes.small} color={colors.gold} />
        </>
      ))}
      <Btn var="btnMaster" label="强化大师" x={282} y={774} />
      <Frame kind="panel" x={24} y={880} width={702} height={320} />
      <picture {...heroes.power} x={205} y={848} />
      <row x={205} y={856} width={340} gap={8} justify="center">
        <Sign kind="fight" />
        <OnDark var="labCP" fontSize={32} bold color={colors.gold} sample={{ text: "5200" }} />
      </row>
      <list
        var="listAttrs"
        x={70}
        y={926}
        width={620}
        height={150}
        repeatX={2}
        spaceX={60}
        spaceY={10}
        scroll="vertical"
        cell={gearAttribute("attr.AttrCellM", 270)}
      />
      <Btn var="btnAttr" label="总属性" size="small" color="blue" x={72} y={1112} />
      <Btn var="btnSkill" label="技 能" size="small" color="blue" x={232} y={1112} />
      <Btn var="btnShop" label="商 店" size="small" color="green" x={392} y={1112} />
      <Btn var="btnRoutte" label="护 送" size="small" color="green" x={552} y={1112} />
    </box>
    <Mark kind="back" var="btnReturn" x={16} y={1240} pin={{ bottom: 18 }} />
  </scene>
);
