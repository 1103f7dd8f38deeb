/*
 * Sets two teams side by side with the versus mark between them, then the rewards, and last the
 * buttons and the skip box.
 */
import { battle, marks } from "#builder/art/names";
import { Btn, Dialog, Frame, Heading, IconCell, Strong, TeamGrid, Text } from "#kit";

/**
 * A column is 290 wide; the foe's is moved to 336, so it ends at 626, the width of the box, and
 * leaves 46 in the middle.
 */
const Team = ({ foe }: { foe?: boolean }) => {
  // Makes vars such as labTarName and imgMyZhenfa. The two lists do not follow this pattern and
  // are named in full.
  const name = foe ? "Tar" : "My";
  return (
    <column width={290} gap={6}>
      <Strong var={`lab${name}Name`} width={290} align="center" fontSize={26} sample={{ text: "慕容雪" }} />
      <Text var={`lab${name}CP`} width={290} align="center" sample={{ text: "战力 158200" }} />
      <picture var={`img${name}Zhenfa`} width={110} height={34} />
      <Frame kind="tray" width={290} height={506}>
        <TeamGrid var={foe ? "listTarget" : "listMine"} foe={foe} x={8} y={10} />
      </Frame>
    </column>
  );
};

/** Who waits on a stage, and whom the player sends. */
export default (
  <Dialog title="远征对手" width={710} height={1040}>
    <box width={626} height={622}>
      <Team />
      <box x={336} y={0}>
        <Team foe />
      </box>
      <picture {...battle.versus} x={265} y={16} />
    </box>
    <Heading title="胜利奖励" />
    <box width={626} height={106}>
      <list var="listRwd" width={656} height={106} spaceX={4} cell={<IconCell />} pin={{ centerX: 0 }} />
    </box>
    <row gap={30}>
      <Btn var="btnFormat" label="布 阵" color="blue" />
      <Btn var="btnChallenge" label="挑 战" />
      <row gap={8}>
        <check var="cSkip" {...marks.check} width={42} height={42} />
        <Text text="跳过战斗" />
      </row>
    </row>
  </Dialog>
);
