/*
 * Draws a panel with a row of blessing cards above a grid of heroes, between a line naming the
 * next floor and a line for the time. The card and hero templates are made first and passed to
 * listBuff and listPartner as their cells. Only the cards have a button; the hero cells take no
 * mouse input.
 */
import { battle } from "#builder/art/names";
import { colors, fonts, sizes } from "#builder/art/palette";
import { Btn, Frame, HeroCell, Html, heroCell, Ribbon, Strong, Text } from "#kit";

const trial = "gamePlay.proxys.renderImpl.sysImple.Managers.EndlessPractice";
/**
 * Three cards and two gaps fill listBuff exactly: 3 * 204 + 2 * 16 = 644. A wider card needs a
 * wider list or a smaller gap.
 */
const card = { width: 204, height: 330 } as const;
/**
 * Two rows and the gap between them take 2 * 156 + 16 = 328 of listPartner's 330.
 */
const fellow = { width: heroCell.width, height: 156 } as const;

/**
 * The description keeps 18 free on either side, 204 - 36 = 168, and has to end above the button at
 * 268.
 */
const blessing = (
  <control is={`${trial}.BuffBox`} {...card}>
    <Frame kind="row" {...card} />
    <icon name="imgBuff" x={54} y={24} width={96} height={96} sample={{ resID: "buff_sword_3_830001.png" }} />
    <label
      name="labName"
      y={130}
      width={card.width}
      align="center"
      font={fonts.title}
      fontSize={sizes.heading}
      color={colors.strong}
      sample={{ text: "战意" }}
    />
    <Html
      name="htmlDesc"
      x={18}
      y={176}
      width={card.width - 36}
      align="center"
      fontSize={sizes.small}
      sample={{ html: "攻击提高12%" }}
    />
    <Btn name="btnChoose" label="选择" size="small" x={40} y={268} />
  </control>
);

/**
 * The life bar lies 2 further in and down than its plate, which shows as a rim.
 */
const hero = (
  <control is={`${trial}.BuffPartnerBox`} {...fellow}>
    <HeroCell name="boxCard" signs={null} mouseEnabled={false} />
    <picture {...battle.barPlate} x={14} y={138} />
    <bar name="proHp" {...battle.life} x={16} y={140} sample={{ value: 0.6 }} />
  </control>
);

/** The choice of a blessing, with the heroes who will have it. */
export default (
  <scene width={720} height={960} pin={{ centerX: 0, centerY: 0 }}>
    <Frame kind="dialog" x={0} y={24} width={720} height={936} mouse />
    <Ribbon title="选择祝福" x={150} y={0} />
    <row y={104} width={720} gap={6} justify="center">
      <Text text="即将挑战第" />
      <Strong var="labNextIndex" width={40} align="center" sample={{ text: "16" }} />
      <Text text="关" />
    </row>
    <list var="listBuff" x={38} y={150} width={644} height={card.height} spaceX={16} repeatY={1} cell={blessing} />
    <Frame kind="tray" x={38} y={500} width={644} height={360}>
      <list var="listPartner" x={100} y={14} width={444} height={330} repeatX={3} spaceX={30} spaceY={16} cell={hero} />
    </Frame>
    <Html
      var="htmlTime"
      x={0}
      y={882}
      width={720}
      align="center"
      sample={{ html: "必须选择一个buff才能挑战,19秒后自动选择" }}
    />
  </scene>
);
