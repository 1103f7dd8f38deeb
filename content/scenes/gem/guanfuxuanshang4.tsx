import { colors, fonts } from "#builder/art/palette";
import { Btn, Dialog, Frame, OnDark, Strong, Text } from "#kit";
import { Condition, firstReward } from "./_mines";

/** A stage before its fight. */
export default (
  <Dialog title="第1关" titleVar="labStageName" width={620} height={632}>
    <row gap={6}>
      <Text text="第" />
      <Strong var="labChapterName" sample={{ text: "3" }} />
      <Text text="章" />
      <Text text="推荐战力" />
      <Strong var="labRecCp" sample={{ text: "158200" }} />
    </row>
    <Frame kind="tray" width={540} height={172}>
      <list var="listCon" x={40} y={18} width={460} height={136} spaceY={6} cell={<Condition width={460} />} />
    </Frame>
    <box width={540} height={164}>
      <box var="boxRwd" width={540} height={164}>
        <Text text="首通奖励" width={540} align="center" />
        <list var="listRwd" x={100} y={44} width={340} height={106} spaceX={11} scroll="" cell={firstReward} />
      </box>
      <OnDark
        var="imgFinal"
        text="三星通关"
        y={50}
        width={540}
        align="center"
        font={fonts.title}
        fontSize={50}
        color={colors.gold}
        visible={false}
      />
    </box>
    <Btn var="btnCha" label="挑 战" />
  </Dialog>
);
