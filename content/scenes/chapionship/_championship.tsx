/*
 * Builds the shared parts of the championship scenes: a page, a match with or without betting,
 * brackets, and lists of past matches. The caller supplies what differs, mostly the class path in
 * `is` and the var names of the matches. A bracket is pure arithmetic on the plate size: Pair and
 * Final draw single matches, and Bracket and SmallBracket place them so that the line leaving one
 * match ends at a name of the next. Reports and Bets both fill the same Matches dialog, each with
 * its own kind of row.
 */
import { battle, bracket, frames, marks, pages } from "#builder/art/names";
import { colors, sizes } from "#builder/art/palette";
import type { Common } from "#builder/scenes/elements";
import type { Children } from "#builder/scenes/jsx-runtime";
import { Btn, Dialog, Frame, LineUpCell, Mark, OnDark, Portrait, Sign, Small, Strong, strip } from "#kit";

// Both championships look alike: their pages, their matches and their brackets are put together from these.

const managers = "gamePlay.proxys.renderImpl.sysImple.Managers";
/**
 * Callers append a class name, so `${own}.ChapionTop32Box` gives the full path of a control's
 * class. The spelling of the last part belongs to that path.
 */
export const own = `${managers}.chapionship`;

/** A word that is a picture: a stage, a round or a phase. */
const Word = ({ word, ...props }: Common & { word: string }) => (
  <picture height={54} sample={{ skin: `ui/chapionship/${word}.png` }} {...props} />
);

// ---- the page

const Way = (props: Parameters<typeof Btn>[0]) => <Btn size="small" color="blue" width={218} height={56} {...props} />;

/**
 * The stages become img1 to img3 at x 158, 332 and 506, and only the first one's sample picture
 * ends in 0, the others in 1. With children the shade behind the stages grows from 76 to 108, so
 * it reaches down to y 102 instead of 70; a line at y 74 would otherwise stand below it.
 */
type PageProps = {
  background: keyof typeof pages;
  /** The words of its three stages. */
  stages: readonly [string, string, string];
  /** What stands at the top besides. */
  children?: Children;
};

/** What a championship's page shows: its stages above the cup, below it how far it has come and all ways onward. */
export const ChampionshipPage = ({ background, stages, children }: PageProps) => (
  <>
    <picture skin={pages[background].skin} width={750} height={1625} mouse />
    <box width={750} height={110} y={122} mouseThrough>
      <Frame kind="shade" x={8} y={-6} width={734} height={children ? 108 : 76} />
      <picture var="img0" x={18} y={4} height={54} sample={{ skin: "ui/chapionship/img_wkq1.png" }} />
      {stages.map((stage, index) => (
        <picture
          var={`img${index + 1}`}
          x={158 + index * 174}
          width={166}
          height={62}
          sample={{ skin: `ui/chapionship/img_${stage}${index ? 1 : 0}.png` }}
        />
      ))}
      <Mark kind="help" var="btnIntro" x={690} y={8} />
      {children}
    </box>

    <box x={16} y={650} width={718} height={540} mouseThrough pin={{ bottom: strip.height + 12 }}>
      <Frame kind="shade" width={718} height={192}>
        <box var="boxInfo" width={718} height={126} mouseThrough>
          <hbox y={16} height={54} space={18} align="center" pin={{ centerX: 0 }}>
            <Word var="imgRound" word="tx_32qs" />
            <Word var="imgGrade" word="tx_d1" />
            <Word var="imgRoundpPriod" word="img_jcjd" />
          </hbox>
          <OnDark var="labRise" y={82} width={718} align="center" sample={{ text: "您正参加32强赛" }} />
        </box>
        <picture {...bracket.closed} var="imgOpen" x={26} y={-4} visible={false}>
          <OnDark text="距离开启还有" x={270} y={74} fontSize={28} />
        </picture>
        <OnDark
          var="labTime"
          y={130}
          width={718}
          align="center"
          fontSize={36}
          color={colors.gold}
          sample={{ text: "08:25:16" }}
        />
      </Frame>
      <Btn var="btnMyRace" label="我的对阵" color="green" x={96} y={206} width={250} height={76} />
      <Btn var="btnQuiz" label="竞 猜" x={372} y={206} width={250} height={76} />
      <box y={298} width={718} height={126} mouseThrough>
        <Way var="btnDazen" label="大神榜" x={16} y={0} />
        <Way var="btnRank" label="排行奖励" x={250} y={0} />
        <Way var="btnTop" label="赛程对阵" x={484} y={0} />
        <Way var="btnRecord" label="我的战报" x={16} y={66} />
        <Way var="btnShop" label="积分商店" x={250} y={66} />
        <Way var="btnFormat" label="参赛阵容" x={484} y={66} />
      </box>
      <Frame kind="shade" y={442} width={718} height={84}>
        <OnDark
          var="labTip"
          x={20}
          width={444}
          height={84}
          valign="middle"
          wordWrap
          fontSize={sizes.small}
          sample={{ text: "32强分为四组，每组一人晋级4强赛" }}
        />
        <Btn var="btnBarrage" label="发弹幕" color="orange" size="small" x={480} y={16} width={116} height={52} />
        <Btn var="btnNoBarr" label="弹幕" color="blue" size="small" x={606} y={16} width={96} height={52} />
      </Frame>
    </box>
  </>
);

// ---- a match

const cell = 88;
/**
 * Size of the panel on either side. In the 660 wide box the right one starts at 660 - 308 = 352,
 * which leaves 44 between them for the versus sign. Two cards of 88 with a gap of 14 take 190, so
 * the card list starts at (308 - 190) / 2 = 59. The state picture changes its end with `right`,
 * 224 on the left side and 4 on the right, so both stand towards the middle.
 */
const side = { width: 308, height: 470 } as const;

/** One side of a match with its heroes, as they face each other. */
const RaceSide = ({ right, ...props }: Common & { right?: boolean }) => (
  <control is={`${own}.ChapionRaceBox`} {...side} {...props}>
    <Frame kind="panel" {...side} />
    <Strong name="name" y={18} width={side.width} align="center" sample={{ text: right ? "s1.晚霞" : "s1.慕容雪" }} />
    <Small name="cp" y={52} width={side.width} align="center" color={colors.text} sample={{ text: "战力：158200" }} />
    <picture name="zhenfa" y={80} height={38} pin={{ centerX: 0 }} sample={{ skin: "ui/baseUI/bq_wzf.png" }} />
    <list
      name="card"
      x={(side.width - 2 * cell - 14) / 2}
      y={126}
      width={2 * cell + 14}
      height={3 * (cell + 22)}
      repeatX={2}
      repeatY={3}
      spaceX={14}
      spaceY={14}
      cell={<LineUpCell size={cell} />}
    />
    <picture
      name="state"
      x={right ? 4 : side.width - 84}
      y={4}
      width={80}
      height={80}
      sample={{ skin: `ui/baseUI/img_${right ? "bai" : "sheng"}.png` }}
    />
  </control>
);

/** Both sides of a match, when it is, and what can be seen of it once it was fought. */
const Match = ({ children }: { children?: Children }) => (
  <>
    <hbox height={54} space={16} align="center">
      <Word var="imgRound" word="tx_32qs" />
      <Word var="imgGrade" word="tx_d1" />
    </hbox>
    <row height={34} gap={14}>
      <Small var="labRoundPeriod" width={130} align="right" color={colors.text} sample={{ text: "竞猜阶段" }} />
      <Strong var="labTime" width={130} color={colors.amber} fontSize={28} sample={{ text: "8:25:16" }} />
    </row>
    <box width={660} height={side.height} mouseThrough>
      <RaceSide var="boxLeft" x={0} />
      <RaceSide var="boxRight" x={660 - side.width} right />
      <picture {...battle.versus} x={282} y={188} />
      <Strong var="labRound" x={282} y={264} width={96} align="center" sample={{ text: "8/15" }} />
    </box>
    {children}
    <box width={660} height={64} mouseThrough>
      <hbox height={64} space={30} align="center" pin={{ centerX: 0 }}>
        <Btn var="btnData" label="战斗统计" color="blue" size="small" width={170} height={56} />
        <Btn var="btnLook" label="观看回放" color="green" size="small" width={170} height={56} />
      </hbox>
    </box>
  </>
);

/** A match by itself. */
export const MatchView = () => (
  <Dialog title="我的对阵" titleVar="labPanelTitle" width={740} height={840}>
    <Match />
  </Dialog>
);

/**
 * Both coloured parts together fill this width: 380 and 260 make 640, and imgRight starts where
 * imgLeft ends. That matches the sample amounts, as 640 * 1250 / 2110 is about 379. Whoever
 * changes one part must change the other's width and x too. Icons and amounts are mirrored, 6 and
 * 48 from their own end.
 */
const bar = { width: 640, height: 40 } as const;

/** The match on which everybody can bet, and how many coins lie on each side. */
export const Betting = () => (
  <Dialog title="竞猜" width={740} height={990}>
    <Match>
      <box {...bar} mouseThrough>
        <picture var="imgBg" skin={frames.shade.skin} sizeGrid={frames.shade.sizeGrid} {...bar} />
        <picture var="imgLeft" skin="ui/baseUI/pro_red$bar.png" sizeGrid="0,8,0,8" width={380} height={bar.height} />
        <picture
          var="imgRight"
          skin="ui/baseUI/pro_blue$bar.png"
          sizeGrid="0,8,0,8"
          x={380}
          width={260}
          height={bar.height}
        />
        <icon var="imgIcon" x={6} y={2} width={36} height={36} sample={{ resID: "701007.png" }} />
        <icon var="imgIcon1" x={bar.width - 42} y={2} width={36} height={36} sample={{ resID: "701007.png" }} />
        <OnDark var="labLeft" x={48} y={7} width={200} sample={{ text: "1250" }} />
        <OnDark var="labRight" x={bar.width - 248} y={7} width={200} align="right" sample={{ text: "860" }} />
      </box>
      <row gap={16} height={70}>
        <Btn var="btnQuizLeft" label="投注" color="red" width={200} height={66} />
        <Btn var="btnRecord" label="竞猜记录" color="orange" size="small" width={170} height={56} />
        <Btn var="btnQuizRight" label="投注" color="blue" width={200} height={66} />
      </row>
    </Match>
  </Dialog>
);

// ---- brackets

const { plate, line } = bracket;
/** From a plate to the lines' meeting, and from there to the next plate. */
const [drop, onward] = [34, 40];

/**
 * The remaining props, such as var, x and y, go to the control itself, so a bracket can name and
 * place each match.
 */
type PairProps = Common & {
  is: string;
  /** How far the middles of both names are from each other. */
  span: number;
  /** Its winner goes up instead of down. */
  up?: boolean;
  /** Nobody goes on from here. */
  last?: boolean;
};

/**
 * One stretched picture serves for upright and level lines; the caller decides which by its width
 * and height, with 8 as the thickness.
 */
const Bar = (props: Common) => <picture skin={line.skin} sizeGrid={line.sizeGrid} {...props} />;

/** A match of a bracket: two names side by side, and the lines on which the winner goes on. */
export const Pair = ({ is, span, up, last, ...props }: PairProps) => {
  // Half a plate sticks out beyond each name's middle. With a span of plate.width + 8 this is two
  // plates and a gap of 8.
  const width = span + plate.width;
  // Both level bars end here, and the line onward is centred on it.
  const middle = width / 2;
  // That is plate.height + 74. The brackets count the same sum as their step, so the two must
  // change together or the rows come apart.
  const height = plate.height + drop + onward;
  /** Where something of this height stands, counted from the names. */
  const at = (y: number, tall: number) => (up ? height - y - tall : y);
  // The lines begin 4 inside the plates and come before them, so the plates cover their ends. Each
  // side's two bars share one box, imgLine0 or imgLine1, and can be addressed as one path. With
  // `up`, everything is mirrored by `at`: the plates start at 74, the upright bars run from 40 to
  // 78 and the level ones from 40 to 48. The line onward then runs from -6 to 40, reaching 6 into
  // the plate above.
  return (
    <control is={is} width={width} height={height} mouseThrough {...props}>
      {[0, 1].map(index => (
        <box name={`imgLine${index}`} width={width} height={height} mouseEnabled={false}>
          <Bar x={plate.width / 2 + index * span - 4} y={at(plate.height - 4, drop + 4)} width={8} height={drop + 4} />
          <Bar
            x={index ? middle : plate.width / 2 - 4}
            y={at(plate.height + drop - 8, 8)}
            width={span / 2 + 4}
            height={8}
          />
        </box>
      ))}
      {!last && (
        <Bar
          name="imgLine2"
          x={middle - 4}
          y={up ? -6 : plate.height + drop}
          width={8}
          height={onward + (up ? 6 : 0)}
        />
      )}
      {["labAttackName", "labEnemyName"].map((name, index) => (
        <NamePlate name={name} index={index} x={index * span} y={at(0, plate.height)} />
      ))}
      <Look x={middle} y={at(plate.height + drop - 4, 0)} />
    </control>
  );
};

/**
 * The index goes into the picture's name, imgPlayer0 or imgPlayer1, and must agree with the side
 * whose label is passed as `name`. Pair may use this constant before its definition, because it is
 * read only when Pair runs, after the module has loaded.
 */
const NamePlate = ({ name, index, ...props }: Common & { index: number }) => (
  <box width={plate.width} height={plate.height} mouseEnabled={false} {...props}>
    <picture
      name={`imgPlayer${index}`}
      width={plate.width}
      height={plate.height}
      sample={{ skin: index ? plate.skin : bracket.winner.skin }}
    />
    <Strong
      name={name}
      x={6}
      width={plate.width - 12}
      height={plate.height - 4}
      align="center"
      valign="middle"
      fontSize={sizes.small}
      sample={{ text: index ? "s1.晚霞" : "s1.慕容雪" }}
    />
  </box>
);

/** Looks at a match; its middle stands at x, y. */
const Look = ({ x = 0, y = 0 }: { x?: number; y?: number }) => (
  <button name="btnLook" {...marks.search} stateNum={1} x={x - 23} y={y - 23} />
);

/**
 * Fixed, unlike a Pair, whose size follows from its span; bracket heights and positions count on
 * this height.
 */
const final = { width: 360, height: 190 } as const;

/** The last match of a bracket: one name comes from above, the other from below. With `champion` between them the winner. */
export const Final = ({ is, champion, ...props }: Common & { is: string; champion?: boolean }) => {
  // Centres the plates, which here stand one above the other.
  const left = (final.width - plate.width) / 2;
  const middle = final.width / 2;
  // At 95 the line from above ends and the one from below begins, so each player has a line of his
  // own.
  const half = final.height / 2;
  // With a champion the head takes the middle, its border reaching from x 131 to 229. The button
  // therefore moves from 180 to 264, and as it starts 23 before that, it stays 12 clear of the
  // border.
  return (
    <control is={is} {...final} mouseThrough {...props}>
      <Bar name="imgLine0" x={middle - 4} y={plate.height - 4} width={8} height={half - plate.height + 4} />
      <Bar name="imgLine1" x={middle - 4} y={half} width={8} height={half - plate.height + 4} />
      <NamePlate name="labAttackName" index={0} x={left} y={0} />
      <NamePlate name="labEnemyName" index={1} x={left} y={final.height - plate.height} />
      {champion && (
        <box x={middle - 46} y={half - 46} width={92} height={92} mouseEnabled={false}>
          <picture name="imgAttackHead" width={92} height={92} sample={{ skin: bracket.unknown.skin }} />
          <icon name="border" x={-3} y={-3} width={98} height={98} sample={{ resID: "txk_1.png" }} />
        </box>
      )}
      <Look x={champion ? middle + 84 : middle} y={half} />
    </control>
  );
};

/** The room of a whole bracket; `span` is that of its outer matches. */
const span = plate.width + 8;
/**
 * The step is the same for each round, since a wider span makes a Pair wider but not taller.
 */
export const matchSize = { span, step: plate.height + drop + onward, final } as const;
/**
 * Four rows of matches with the last one between them. The 8 is taken off because the Final
 * overlaps the rows above and below it by 4 each. In width there are four plates, each followed by
 * a gap of 8.
 */
export const bracketSize = { width: 4 * span, height: 4 * (plate.height + drop + onward) + final.height - 8 } as const;

type BracketProps = Common & {
  /**
   * One class serves the Pairs and the Final alike, which is why both use the same inner names:
   * labAttackName, labEnemyName, imgLine0, imgLine1 and btnLook.
   */
  is: string;
  /** The fields of its matches: four, then two, then the last one. */
  fields: readonly string[];
  champion?: boolean;
};

/** Eight players in seven matches, who meet in the middle. */
export const Bracket = ({
  is,
  fields: [one, two, three, four, upper, lower, last],
  champion,
  ...props
}: BracketProps) => {
  // The upper rows start at 0 and step, the lower ones at height - step and height - 2 * step. The
  // Final, centred, comes to 2 * step - 4.
  const step = plate.height + drop + onward;
  const { width, height } = bracketSize;
  // A match of the second round has twice the span and starts at span / 2, so its names stand
  // exactly under the outer matches: both middles are at (span + plate.width) / 2. The order of
  // `fields` decides which var gets which position.
  return (
    <box {...bracketSize} {...props}>
      <Pair is={is} var={one} span={span} x={0} y={0} />
      <Pair is={is} var={two} span={span} x={2 * span} y={0} />
      <Pair is={is} var={three} span={span} x={0} y={height - step} up />
      <Pair is={is} var={four} span={span} x={2 * span} y={height - step} up />
      <Pair is={is} var={upper} span={2 * span} x={span / 2} y={step} />
      <Pair is={is} var={lower} span={2 * span} x={span / 2} y={height - 2 * step} up />
      <Final is={is} var={last} champion={champion} x={(width - final.width) / 2} y={(height - final.height) / 2} />
    </box>
  );
};

/** Four players in three matches. */
export const SmallBracket = ({ is, fields: [upper, lower, last], ...props }: BracketProps) => {
  // The same row height as in the whole bracket, as the matches are the same Pairs.
  const step = plate.height + drop + onward;
  // Two rows and the Final, less its two overlaps of 4: it reaches from step - 4 to step + 186,
  // while the lower Pair starts at step + 182.
  const height = 2 * step + final.height - 8;
  // Keeps the width of the whole bracket, so its Pairs stand at the same x as the second round
  // there.
  return (
    <box width={bracketSize.width} height={height} {...props}>
      <Pair is={is} var={upper} span={2 * span} x={span / 2} y={0} />
      <Pair is={is} var={lower} span={2 * span} x={span / 2} y={height - step} up />
      <Final is={is} var={last} x={(bracketSize.width - final.width) / 2} y={step - 4} />
    </box>
  );
};

// ---- lists of matches

const row = { width: 660, height: 176 } as const;

/** Which match it was. */
const Occasion = (props: Common) => (
  <hbox height={40} space={10} align="center" pin={{ centerX: 0 }} {...props}>
    <Word name="imgRound" word="tx_32qs" height={40} />
    <Word name="imgGrade" word="tx_d1" height={40} />
  </hbox>
);

/** A side of a match in the player's reports. */
const ReportSide = ({ name, x }: { name: string; x: number }) => (
  <box name={name} x={x} y={54} width={270} height={106}>
    <Portrait icon="imgHead" frame="border" level="levl" x={0} y={4} size={92} />
    <Strong name="labName" x={102} y={12} width={168} fontSize={sizes.small} sample={{ text: "s1.慕容雪" }} />
    <Small name="labChange" x={102} y={56} width={100} color={colors.text} sample={{ text: "积分+10" }} />
    <picture name="imgResult" x={196} y={38} width={62} height={62} sample={{ skin: "ui/baseUI/img_sheng.png" }} />
  </box>
);

/** Matches that are over, a row each, with the way to see them again. */
type MatchesProps = { title: string; nothing?: string; row: Children; children?: Children };

/**
 * The prop `row` is renamed to `cell` because the list still needs the module's `row` for its
 * width; without that, row.width would be read from the passed element. A row of 660 with 16 on
 * both sides fills the tray's 692. The children come after the list and so lie above it.
 */
const Matches = ({ title, nothing, row: cell, children }: MatchesProps) => (
  <Dialog title={title} width={740} height={1040}>
    <Frame kind="tray" width={692} height={880}>
      <list
        var="listRecord"
        x={16}
        y={16}
        width={row.width}
        height={848}
        nothing={nothing}
        spaceY={8}
        scroll="vertical"
        cell={cell}
      />
      {children}
    </Frame>
  </Dialog>
);

/**
 * Both sides use the same inner names and are told apart only by their boxes, boxMyInfo and
 * boxRivalInfo. The sides cover 18 to 288 and 376 to 646, and the button stands between their
 * contents.
 */
const reportRow = (is: string) => (
  <control is={is} {...row}>
    <Frame kind="row" {...row} />
    <Occasion y={10} />
    <ReportSide name="boxMyInfo" x={18} />
    <ReportSide name="boxRivalInfo" x={376} />
    <Btn name="btnLook" label="回放" color="blue" size="small" x={284} y={90} width={88} height={44} />
  </control>
);

/** The player's matches. */
export const Reports = ({ is }: { is: string }) => (
  <Matches title="我的战报" nothing="还没有战报" row={reportRow(is)}>
    <Sign kind="more" var="imgNext" x={324} y={846} visible={false} />
  </Matches>
);

/** A side of a match on which the player has bet: whether it has won, and what became of his coins. */
const BetSide = ({ who, x }: { who: "Attack" | "Enemy"; x: number }) => (
  <box x={x} y={54} width={270} height={110}>
    <Portrait icon={`img${who}Head`} frame={who === "Attack" ? "border" : "rivalBorder"} x={0} y={4} size={92} />
    <Strong name={`lab${who}Name`} x={102} y={10} width={168} fontSize={sizes.small} sample={{ text: "s1.慕容雪" }} />
    <Small
      name={who === "Attack" ? "labAttacjScore" : "labEermyScroe"}
      x={102}
      y={44}
      width={120}
      color={colors.text}
      sample={{ text: who === "Attack" ? "得到72" : "" }}
    />
    <picture
      name={`img${who}Win`}
      skin="ui/baseUI/img_sheng.png"
      x={212}
      y={44}
      width={58}
      height={58}
      visible={false}
      sample={{ visible: who === "Attack" }}
    />
    <picture
      name={`img${who}True`}
      x={98}
      y={72}
      width={74}
      height={38}
      sample={{ skin: "ui/baseUI/tx_jczq.png", visible: who === "Attack" }}
    />
  </box>
);

/**
 * Here the sides' boxes have no names, so Attack or Enemy is part of the names inside. The two
 * score labels follow no common pattern and are therefore written out in BetSide. The win pictures
 * start hidden.
 */
const betRow = (is: string) => (
  <control is={is} {...row}>
    <Frame kind="row" {...row} />
    <Occasion y={10} />
    <BetSide who="Attack" x={18} />
    <BetSide who="Enemy" x={376} />
    <Btn name="btnLook" label="回放" color="blue" size="small" x={290} y={90} width={80} height={44} />
  </control>
);

/** The player's bets. */
export const Bets = ({ is }: { is: string }) => <Matches title="竞猜记录" nothing="还没有竞猜过" row={betRow(is)} />;
