/*
 * Compares a hero's present state with the one after he leaves the crystal, and offers to cancel
 * or confirm. Before draws both states, the later one too; only its title and field names differ.
 * The arrow is the upward one turned by 90 degrees, and its anchors in the middle keep it centred
 * at 285, 118 of the tray while it turns.
 */
import { marks } from "#builder/art/names";
import { Btn, Dialog, Frame, HeroCell, Html, Strong, Text } from "#kit";

/**
 * Runtime class of both hero cells, so they are filled in the same way.
 */
const grid = "gamePlay.proxys.renderImpl.sysImple.Managers.card.runtime.FlatCardGrid";

/** A hero with his level. */
const Before = ({ title, cell, level }: Record<"title" | "cell" | "level", string>) => (
  <box width={200} height={216}>
    <Text text={title} width={200} align="center" />
    <HeroCell is={grid} var={cell} x={36} y={36} signs={null} />
    <Strong var={level} y={182} width={200} align="center" text="Lv.120" />
  </box>
);

/** Asks whether a hero shall leave the crystal, and shows what he will be then. */
export default (
  <Dialog title="离开水晶" height={500}>
    <Frame kind="tray" width={570} height={236}>
      <box width={570} height={236}>
        <box x={40} y={14} width={200} height={216}>
          <Before title="现在" cell="boxCurCard" level="labCurLev" />
        </box>
        <picture {...marks.up} x={285} y={118} rotation={90} anchorX={0.5} anchorY={0.5} scale={1.4} />
        <box x={330} y={14} width={200} height={216}>
          <Before title="离开后" cell="boxOrigCard" level="labOrigLev" />
        </box>
      </box>
    </Frame>
    <Html var="labCDDesc" width={570} height={34} align="center" sample={{ html: "24:00:00后槽位可重新添加英雄" }} />
    <row gap={40}>
      <Btn var="btnCancel" label="取 消" color="green" />
      <Btn var="btnConfirm" label="确 定" />
    </row>
  </Dialog>
);
