/*
 * Places two heroes on a shared ground: the one that is given at side 0, and what he turns into at
 * side 1. Positions come from sides and ground in _exchange, which the empty and the unknown place
 * belong to as well, so figures, plates and effects must be counted from them and not from fixed
 * numbers. A plate is 300 wide and starts 150 left of its side, which centres it; the button that
 * opens the bag does the same with 67 of 134. The bag lies over the page, with tabs on top and
 * five heroes in a row below.
 */
import { frames, heroes, heroSigns } from "#builder/art/names";
import { colors, fonts, sizes } from "#builder/art/palette";
import { Btn, HeroChoice, Mark, OnDark, StarList } from "#kit";
import { ChoiceBag, EmptyPlace, ExchangeButtons, ExchangePlace, ground, sides, UnknownPlace } from "../_exchange";

/** A hero, and who he is. */
const Hero = ({ index }: { index: 0 | 1 }) => (
  <>
    <box var={`img${index}`} x={sides[index]} y={ground + 8} width={1} height={1} />
    <picture
      skin={frames.shade.skin}
      sizeGrid={frames.shade.sizeGrid}
      x={sides[index] - 150}
      y={ground + 88}
      width={300}
      height={96}
      mouseEnabled={false}
    >
      <picture var={`imgFlag${index}`} x={8} y={8} width={64} height={76} sample={{ skin: heroSigns.flags[4].skin }} />
      <picture
        var={`imgType${index}`}
        x={19}
        y={18}
        width={42}
        height={42}
        sample={{ skin: heroSigns.emblems[4].skin }}
      />
      <OnDark
        var={`labName${index}`}
        x={80}
        y={8}
        width={150}
        font={fonts.title}
        fontSize={sizes.heading}
        color={colors.gold}
        sample={{ text: "孟小糖" }}
      />
      <OnDark
        var={`labLev${index}`}
        x={232}
        y={10}
        width={60}
        align="center"
        fontSize={sizes.small}
        leading={2}
        sample={{ text: "120\n级" }}
      />
      <StarList var={`listStar${index}`} size={30} x={80} y={54} />
    </picture>
  </>
);

/** All, the sun, the moon. */
const signs = [7, 4, 5];
/**
 * Two numbers are at work for each tab. The index gives its name and place, item0 at 0, item1 at
 * 76, item2 at 152, and is what selectedIndex counts; the sign only picks the emblem. Reordering
 * signs therefore changes which emblem stands at which index, and the first one is selected at the
 * start. The last tab ends at 152 + 70 = 222, within the 228 of the group.
 */
const tabs = (
  <radio var="tabType" x={253} y={34} width={228} height={72} selectedIndex={0}>
    {signs.map((sign, index) => (
      <choice name={`item${index}`} {...heroes.camp} x={index * 76} y={0} width={70} height={72}>
        <picture {...heroSigns.emblems[sign]} x={9} y={8} width={52} height={52} />
      </choice>
    ))}
  </radio>
);

/** A shore where the sun sets and the moon rises, and a hero of the one turns into one of the other. */
export default (
  <ExchangePlace
    place="ui/common/bg_rizhao.jpg"
    name="ui/common/tx_rizhao.png"
    head={
      <>
        <Btn var="btnGift" label="转换礼包" size="small" color="red" x={594} y={206} width={134} />
        <row x={84} y={146} gap={6}>
          <icon var="imgIcon" width={44} height={44} sample={{ resID: "crystal_701015.png" }} />
          <OnDark var="labCnt" width={62} height={44} valign="middle" sample={{ text: "12" }} />
          <Mark kind="plus" var="btnItemOutput" />
        </row>
      </>
    }
    foot={<ExchangeButtons label="转 换" keep="保 存" />}
    over={
      <ChoiceBag tabs={tabs}>
        <list
          var="listBag"
          x={36}
          y={126}
          width={663}
          height={466}
          repeatX={5}
          spaceX={7}
          spaceY={14}
          scroll="vertical"
          selectEnable
          nothing="这里还没有英雄"
          cell={<HeroChoice is="gamePlay.proxys.renderImpl.sysImple.Managers.activity.yyTrans.YYTransCell" />}
        />
      </ChoiceBag>
    }
  >
    <EmptyPlace var="imgOpenCard" side={0} text="选择英雄" visible={false} />
    <UnknownPlace var="imgNil" side={1} />
    <Hero index={0} />
    <Hero index={1} />
    <box var="boxEff" x={sides[0]} y={ground - 60} width={1} height={1} mouseEnabled={false} />
    <box var="boxEff2" x={sides[1]} y={ground - 60} width={1} height={1} mouseEnabled={false} />
    <Btn var="btnBag" label="选择英雄" size="small" color="blue" x={sides[0] - 67} y={ground + 196} width={134} />
  </ExchangePlace>
);
