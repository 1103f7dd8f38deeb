/*
 * Builds the parts from which the hero expedition's screens are put together: heroes with their
 * remaining life, the map, and the cells of its rewards, shop and tavern. Each cell names its
 * class through `is` with the shared `screens` prefix, and wounded heroes reuse `HeroCell`,
 * passing null for `signs` because leaving it out would bring back the default team sign. The map
 * nests one list in another: `Levels` repeats a level, whose own list repeats `StageCell`.
 * Exported parts spread the caller's props last on their outermost element, so a caller can
 * override position and size there, but what lies inside keeps its own measures.
 */
import { battle, cells, expedition, frames, heroSigns, money, titles } from "../art/names";
import { colors, fonts, sizes, strokes } from "../art/palette";
import type { Common, Elements } from "./elements";
import { HeroCell, heroCell } from "./heroes";
import { Btn, Frame, Html, OnDark, Sign, Strong } from "./parts";

// Parts of the hero expedition's screens.

const screens = "gamePlay.proxys.renderImpl.sysImple.Managers.heroExpd";

/** How large the cell of a hero with his life is. */
const woundedCell = { width: heroCell.width, height: 156 } as const;

/**
 * Sits in the strip that `woundedCell` adds below the usual hero cell: that one ends at 134, the
 * plate starts at 138 and the whole cell is 156 high. The plate comes first so that the bar is
 * drawn over it, and the bar is set in by 2 on both axes. Move the two together, and keep them
 * within the 156, or they run into the gap between rows.
 */
const LifeBar = () => (
  <>
    <picture {...battle.barPlate} x={14} y={138} />
    <bar name="progHP" {...battle.life} x={16} y={140} sample={{ value: 0.6 }} />
  </>
);

/** A hero with what is left of his life; `foe` shows those of others. */
const WoundedHero = ({ foe, ...props }: Common & { foe?: boolean }) => (
  <HeroCell is={`${screens}.${foe ? "HExpdTargetGrid" : "HeroInsGrid"}`} {...woundedCell} signs={null} {...props}>
    <LifeBar />
    {!foe && (
      <picture name="imgHired" {...titles.purse} x={74} y={66} width={52} height={28} visible={false}>
        <OnDark text="雇佣" width={52} height={28} align="center" valign="middle" fontSize={18} />
      </picture>
    )}
  </HeroCell>
);

/**
 * Room above and below the list inside the tray. The list starts at this `y` and the tray adds it
 * twice, so two rows give a list of 322 in a tray of 350. The sides don't use it: there 17 + 556 +
 * 17 fills the 590.
 */
const margin = 14;
/**
 * Space between two rows. It goes into the list's `spaceY` and into `heightOf`, which must agree
 * or the last row is cut off or leaves a blank strip. `TeamGrid` doesn't read it: its step of 166
 * is 156 + 10 written out, so a change here or to the cell's height has to be repeated there, for
 * the empty places as well as the list's `spaceY`.
 */
const gap = 10;
/**
 * The last row has no gap after it, hence the subtraction: 1 row gives 156, and 3 rows give 3 *
 * 166 - 10 = 488, the height that `TeamGrid` states as a number. `rows` must be at least 1, since
 * 0 would give -10.
 */
const heightOf = (rows: number): number => rows * (woundedCell.height + gap) - gap;

/** Rows of such heroes on a recess, with a hint that there are more. */
export const WoundedHeroes = ({ rows, ...props }: Common & { rows: number }) => (
  <Frame kind="tray" width={590} height={heightOf(rows) + margin * 2} {...props}>
    <list
      var="listHeros"
      x={17}
      y={margin}
      width={556}
      height={heightOf(rows)}
      spaceX={16}
      spaceY={gap}
      scroll="vertical"
      cell={<WoundedHero />}
    />
    <Sign kind="more" var="imgTipNext" x={273} y={heightOf(rows) - 6} />
  </Frame>
);

/** The six of a team in two columns, the front towards the middle; empty places stay empty. */
export const TeamGrid = ({ foe, var: name, ...props }: Common & { foe?: boolean }) => (
  <box width={274} height={488} {...props}>
    {[0, 1, 2, 3, 4, 5].map(place => (
      <picture
        {...cells.empty}
        x={(place % 2) * 143 + 10}
        y={Math.floor(place / 2) * 166 + 10}
        width={106}
        height={106}
        alpha={0.6}
      />
    ))}
    <list var={name} width={274} height={488} repeatX={2} spaceX={16} spaceY={10} cell={<WoundedHero foe={foe} />} />
  </box>
);

/** A level of the map is that high, a stage that wide. */
const level = { width: 730, height: 398 } as const;
/**
 * As high as a level, so that a single row of stages fills it. Stages stand 50 apart and the row
 * is centred: three take 3 * 184 + 2 * 50 = 652 of the level's 730, while four would need 886 and
 * stick out at both sides.
 */
const stage = { width: 184, height: 398 } as const;

/** A stage: an island that floats, what waits there, and the player when he has come. */
const StageCell = () => (
  <control is={`${screens}.HExpdStageCell`} {...stage}>
    <box name="boxRoot" {...stage}>
      <picture {...expedition.island} y={226} />
      <box name="boxModel" x={17} y={98} width={150} height={140}>
        <picture name="imgEvent" width={150} height={140} sample={{ skin: expedition.shop.skin }} />
      </box>
      <box name="boxTraveller" x={92} y={262} width={0} height={0} scale={0.6} />
      <picture name="imgCP" {...titles.purse} x={22} y={284} width={140} height={36}>
        <Sign kind="fight" x={4} y={1} width={34} height={34} />
        <label
          name="labCP"
          x={38}
          width={94}
          height={36}
          align="center"
          valign="middle"
          fontSize={22}
          bold
          color={colors.gold}
          stroke={strokes.count}
          strokeColor={colors.strong}
          sample={{ text: "158200" }}
        />
      </picture>
      <Sign kind="down" name="imgTipSelect" x={70} y={14} width={44} height={48} visible={false} />
      <box name="boxHitA" x={0} y={70} width={184} height={270} mouse />
    </box>
  </control>
);

/** The levels of a floor above each other. */
export const Levels = (props: Omit<Elements["list"], "cell">) => (
  <list
    width={level.width}
    height={level.height}
    cell={
      <control is={`${screens}.HExpdLevCell`} {...level}>
        <list
          name="listStages"
          height={level.height}
          spaceX={50}
          repeatY={1}
          pin={{ centerX: 0 }}
          cell={<StageCell />}
        />
      </control>
    }
    {...props}
  />
);

/**
 * The first card gives the measures for every quality; a picture of another size is stretched to
 * them. Texts and button are placed from its width, so that they stay centred: the name keeps 10
 * free at each side, the description 20, and the button counts as 124 wide. The cell is 40 higher
 * than the card because the button starts 26 above the card's lower edge and hangs over it.
 */
const card = expedition.cards[0];

/** A rare item as a card; the chosen one gets a button. */
export const RareItemCard = (props: Common) => (
  <control is={`${screens}.HExpdBuffCell`} width={card.width} height={card.height + 40} mouse {...props}>
    <box name="boxRoot" {...card} anchorX={0.5} anchorY={0.5}>
      <picture name="imgQuality" width={card.width} height={card.height} sample={{ skin: expedition.cards[1].skin }} />
      <picture
        name="imgIcon"
        x={45}
        y={24}
        width={110}
        height={110}
        sample={{ skin: expedition.rareItems.jn_saber.skin }}
      />
      <picture name="imgTarget" x={14} y={14} width={44} height={44} sample={{ skin: heroSigns.jobs[1].skin }} />
      <Strong
        name="labName"
        x={10}
        y={152}
        width={card.width - 20}
        align="center"
        font={fonts.title}
        fontSize={26}
        sample={{ text: "铁骨锦囊" }}
      />
      <Html
        name="htmlDesc"
        x={20}
        y={188}
        width={card.width - 40}
        align="center"
        mouseEnabled={false}
        fontSize={sizes.small}
        sample={{
          html: "全体英雄防御提高<span color='#bc3131'>18%</span>，伤害减免提高<span color='#bc3131'>4%</span>",
        }}
      />
      <Btn
        name="btnSelect"
        label="选 择"
        size="small"
        x={(card.width - 124) / 2}
        y={card.height - 26}
        visible={false}
      />
    </box>
  </control>
);

/** Goods that can be bought once. */
export const OnceGoods = (props: Common) => (
  <control is={`${screens}.HExpdGoodsCell`} width={186} height={226} {...props}>
    <picture name="imgBg" {...frames.panel} width={186} height={226}>
      <picture name="imgIcon" x={40} y={18} width={106} height={106} sample={{ skin: cells.item[3].skin }} />
      <Strong
        name="labName"
        y={130}
        width={186}
        align="center"
        fontSize={sizes.small}
        sample={{ text: "高级招募令" }}
      />
    </picture>
    <button
      name="btnBuy"
      skin="ui/baseUI/sbtn_orange_small.png"
      sizeGrid="20,28,25,28"
      x={24}
      y={162}
      width={138}
      height={50}
      stateNum={1}
    >
      <hbox height={44} gap={4} align="center" pin={{ centerX: 0 }}>
        <picture name="imgMoneyType" width={32} height={32} sample={{ skin: money.coin.skin }} />
        <OnDark name="labCost" fontSize={22} sample={{ text: "3万" }} />
      </hbox>
    </button>
    <picture name="imgDiscount" {...titles.tag} x={-4} y={8} width={74} height={32} visible={false}>
      <OnDark
        name="labDiscount"
        width={60}
        height={32}
        align="center"
        valign="middle"
        fontSize={18}
        sample={{ text: "8折" }}
      />
    </picture>
    <box name="imgSold" x={43} y={38} width={100} height={66} visible={false}>
      <picture {...frames.shade} width={100} height={44} y={10} />
      <OnDark text="已售罄" y={10} width={100} height={44} align="center" valign="middle" fontSize={24} />
    </box>
  </control>
);

/** A hero for hire. */
export const Guest = (props: Common) => (
  <control is={`${screens}.HExpdTavernCell`} width={590} height={152} mouse {...props}>
    <Frame kind="row" width={590} height={148} />
    <box name="selectBox" width={590} height={148} visible={false}>
      <picture {...frames.rowSelected} width={590} height={148} />
    </box>
    <HeroCell name="boxGrid" x={22} y={8} signs={null} mouseEnabled={false} />
    <Strong name="labName" x={176} y={34} fontSize={28} sample={{ text: "孟小糖" }} />
    <row x={172} y={82} gap={6}>
      <Sign kind="fight" />
      <Strong name="labCP" width={160} color={colors.amber} fontSize={26} sample={{ text: "15820" }} />
    </row>
    <Btn name="btnObs" label="查看" color="blue" size="small" x={442} y={50} />
  </control>
);

/**
 * Its size serves as the touch area for every degree, while the picture inside takes the measures
 * of its own entry, so posters should be equally large. `degree` is the index into the same list:
 * 0 shows this very poster, and a number past the end spreads undefined, which raises no error but
 * leaves the picture without a skin.
 */
const poster = expedition.difficulties[0];

/** One of the difficulties, from 0 up. */
export const Difficulty = ({ degree, ...props }: Common & { degree: number }) => (
  <box width={poster.width} height={poster.height} mouse {...props}>
    <picture name="card" {...expedition.difficulties[degree]} anchorX={0.5} anchorY={0.5} />
  </box>
);
