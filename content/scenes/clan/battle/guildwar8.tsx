import { Choice, Dialog, FightRow, Frame, Sign, Tabs } from "#kit";
import { battle, picture } from "./_war";

const stars = [0, 1, 2].map(star => (
  <picture name={`imgStar${star}`} skin={picture("img_star1")} x={star * 32} y={6} width={30} height={30} />
));

/** The fights of a match. */
export default (
  <Dialog title="家族战报" width={720} height={1080}>
    <Tabs var="tabType" width={420} height={58} gap={8}>
      <Choice name="item0" label="我的战报" kind="tab" width={206} />
      <Choice name="item1" label="家族战报" kind="tab" width={206} />
    </Tabs>
    <Frame kind="tray" width={672} height={844}>
      <list
        var="listRcd"
        x={16}
        y={14}
        width={640}
        height={816}
        spaceY={8}
        scroll="vertical"
        cell={
          <FightRow is={`${battle}.CBChlgRcdCell`} side={`${battle}.CBChlgRoleCell`}>
            {stars}
          </FightRow>
        }
      />
      <Sign kind="more" var="imgTipMore" x={314} y={812} visible={false} />
    </Frame>
  </Dialog>
);
