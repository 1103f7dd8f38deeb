import { Btn, Dialog, Frame, IconCell, Strong, Text } from "#kit";

/** A stage of the trial. */
export default (
  <Dialog title="英雄试炼" width={620} height={480} align="center">
    <row gap={8} align="center" height={40}>
      <Text text="第" fontSize={26} />
      <Strong var="labChapterName" width={26} align="center" fontSize={30} sample={{ text: "3" }} />
      <Text text="章" fontSize={26} />
      <Strong var="labStageName" fontSize={30} width={200} sample={{ text: "灯市鬼影" }} />
    </row>
    <Frame kind="panel" width={530} height={176}>
      <Text text="首通奖励" x={26} y={14} />
      <list var="listRwd" x={26} y={52} width={478} height={106} spaceX={12} cell={<IconCell />} />
    </Frame>
    <Btn var="btnCha" label="挑战" size="wide" color="red" />
  </Dialog>
);
