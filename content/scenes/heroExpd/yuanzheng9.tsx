import { Btn, Dialog, Difficulty, Text } from "#kit";

/** How hard the expedition is to be. */
export default (
  <Dialog title="选择难度" width={720} height={640}>
    <Text text="难度越高，对手越强，奖励也越丰厚" />
    <hbox var="boxLevs" height={340} gap={14} align="center">
      <Difficulty var="img0" degree={0} />
      <Difficulty var="img1" degree={1} />
      <Difficulty var="img2" degree={2} />
    </hbox>
    <Btn var="btnConfirm" label="出 发" />
  </Dialog>
);
