import { Heading, HeroCell, heroCell, RedDot, Strong } from "#kit";

const cell = (
  <HeroCell
    is="gamePlay.proxys.renderImpl.sysImple.Managers.card.collect.CardLibraGrid"
    signs={<RedDot name="tip2" x={heroCell.width - 24} y={-6} />}
  />
);

/** A group of heroes, and how many of them the player has had. */
export default (
  <scene width={690} height={194} mouseThrough>
    <Heading title="市井百态" var="title" x={185} y={0} />
    <Strong var="num" x={540} y={6} width={126} align="right" sample={{ text: "3/4" }} />
    <list var="cards" x={24} y={52} width={642} height={135} repeatX={4} spaceX={44} spaceY={12} cell={cell} />
  </scene>
);
