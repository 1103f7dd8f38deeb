import { sizes } from "#builder/art/palette";
import { Btn, Dialog, Frame, Heading, IconCell, RankPlace, Strong, Text } from "#kit";

/** A stage before it is played: its prizes, the player's best game, and the best of all. */
export default (
  <Dialog title="关卡详情" width={700} height={1010} align="center">
    <row gap={12} align="center">
      <Strong text="第" fontSize={sizes.heading} />
      <Strong var="labChapterName" width={36} align="center" fontSize={sizes.heading} sample={{ text: "一" }} />
      <Strong text="章" fontSize={sizes.heading} />
      <Strong var="labStageName" width={110} fontSize={sizes.heading} sample={{ text: "第1关" }} />
    </row>
    <Frame kind="tray" direction="row" width={600} height={60} align="center" justify="center" gap={10}>
      <Text text="最高得分" />
      <Strong var="labPt" width={130} sample={{ text: "6280" }} />
      <Text text="获得星数" />
      <Strong var="labStep" width={60} sample={{ text: "2" }} />
    </Frame>
    <Heading title="首通奖励" />
    <list var="listRwd" width={600} height={106} spaceX={12} repeatY={1} cell={<IconCell />} />
    <Heading title="关卡排名" />
    <list
      var="listRank"
      nothing="虚位以待，还没有人上榜"
      width={640}
      height={430}
      spaceY={6}
      scroll="vertical"
      cell={<RankPlace />}
    />
    <Btn var="btnCha" label="开始挑战" />
  </Dialog>
);
