/*
 * Fills the shared page for a chosen hero with its own pictures, four side buttons, two points for
 * effects behind and before the hero, and a row of small hero cells with a tip below.
 */
import { heroes } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import { Btn, HeroCell, Small } from "#kit";
import { WishPage } from "./_wish";

/**
 * The list draws this cell at a scale of 0.6. Its width of 1167 thus takes about 700 of the page,
 * and its height of 164 about 98, so it ends near y 154, just above the tip at 158.
 */
const hero = (
  <HeroCell is="gamePlay.proxys.renderImpl.sysImple.Managers.summon.CardRecommBoxGrid" height={164} signs={null}>
    <picture {...heroes.hot} name="imgIdent" x={88} y={-8} visible={false} />
    <Small name="labName" y={136} width={127} align="center" fontSize={22} color={colors.pale} />
  </HeroCell>
);

/** Where sun and moon meet. */
export default (
  <WishPage
    place="ui/choujiang/bg_jueze.jpg"
    title="ui/choujiang/tx_jueze.png"
    buttons={
      <>
        <Btn var="btnRank" label="抉择排行" size="small" color="blue" width={134} />
        <Btn var="btnGift" label="抉择礼包" size="small" color="red" width={134} />
        <Btn var="btnRec" label="推荐阵容" size="small" color="green" width={134} />
        <Btn var="btnCard" label="更换英雄" size="small" width={134} />
      </>
    }
    behind={<box var="imgEff" x={375} y={846} width={1} height={1} mouseEnabled={false} />}
    before={<box var="imgEff1" x={375} y={700} width={1} height={1} mouseEnabled={false} />}
  >
    <list
      var="listZSItem"
      x={25}
      y={56}
      width={1167}
      height={164}
      scale={0.6}
      spaceX={12}
      scroll="horizontal"
      cell={hero}
    />
    <html var="htmlYBTips" x={0} y={158} width={750} align="center" />
  </WishPage>
);
