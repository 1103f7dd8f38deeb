/*
 * Shows fight records under two tabs, in a long list whose cell is a FightRow that takes the stars
 * as its children.
 */
import { Dialog, FightRow, LongList, Tabs } from "#kit";
import { battle, picture } from "./_war";

/**
 * Named imgStar0 to imgStar2, so a row can address each star by its index. At 32 apart and 30 wide
 * they end at 94.
 */
const stars = [0, 1, 2].map(star => (
  <picture name={`imgStar${star}`} skin={picture("img_star1")} x={star * 32} y={6} width={30} height={30} />
));

/** The fights of a match. */
export default (
  <Dialog title="家族战报" width={720} height={1080}>
    <Tabs var="tabType" width={420} height={58} gap={8} words={["我的战报", "家族战报"]} choice={206} />
    <LongList
      var="listRcd"
      more="imgTipMore"
      width={672}
      height={844}
      padding={[14, 16]}
      gap={8}
      cell={
        <FightRow is={`${battle}.CBChlgRcdCell`} side={`${battle}.CBChlgRoleCell`}>
          {stars}
        </FightRow>
      }
    />
  </Dialog>
);
