/*
 * Builds the home scene in layers: backgrounds, the town in boxSysMap, single boxes and buttons,
 * the fixed corner, the entrances that come and go, and the player's bar at the end. The town is
 * listed from far to near, so the place of a line among its siblings matters as much as its x and
 * y. Large boxes that lie over others have mouseThrough. Several boxes carry an offset that their
 * children undo: the corner starts at -330 and boxLDV lies at 330 in it, which puts that column at
 * 0 in the scene.
 */
import { type EntranceSign, townSigns } from "#builder/art/entrances";
import { entrances, pulls, towns } from "#builder/art/names";
import { Entrance, House, Life, PlayerBar, RedDot } from "#kit";

/**
 * Class of the two boxes for entrances. boxLT1 is filled here and runs in rows that wrap; boxRT1
 * starts without children. Their panels begin at different heights, but the boxes line up: boxLT1
 * lies at 88 in a panel at -88, boxRT1 at 0 in a panel at 0, so both begin at 174 in the scene,
 * where boxIcon does. Whoever moves pBox has to move boxLT1 by the opposite amount to keep that.
 */
const grid = "gamePlay.proxys.renderImpl.sysImple.Managers.Others.runtime.GridBox";
/**
 * Used as a computed key in the scripts of boxAdEff, with the effect's number as its setting. That
 * box and btnAD have the same x, y and pin, so the effect lies over the button; move both
 * together. The box also holds the two red dots, which share one spot and look like a single dot
 * when both are shown.
 */
const glow = "gamePlay.proxys.renderImpl.sysImple.Managers.Others.runtime.EffBox";

/** The labels of those entrances that tell how long they stay. */
const times: { readonly [Button in keyof typeof townSigns]?: string } = {
  btnChlgBook1: "labTimeChlgBook",
  btnHitRwd: "labTimeHitRwd",
  btnYbRank: "labYBTime",
  btnGodStoneRank: "labGodStoneTime",
  btnWishRank: "labWishTime",
  btnKOI: "labKOITime",
  btnFateRank: "labFateTime",
  btnHefu: "labHefuTime",
  btnMoJinRank: "labMoJinTime",
  btnQiankun: "labQiankunTime",
  btnZhuwang: "labZhuwangTime",
};

/**
 * Object.entries gives its keys as plain strings, so the cast brings back the names that kind and
 * times need. The order of townSigns becomes the order in boxLT1 and decides which nine, index 0
 * to 8, are visible in the sample. From each sign only the fourth member is read here, as the red
 * dot's name; where it is undefined, the name is built from the button's, so btnKOI would get
 * btnKOIDot. Buttons missing from times get an undefined time, and btnAddLog alone gets a picture
 * inside.
 */
const buttons = Object.entries(townSigns) as [keyof typeof townSigns, EntranceSign][];

/** How far the map lies below the upper edge of its window; as much of the sky lies above the map. */
const mapTop = 30;
/**
 * Taller than the scene on purpose: boxSysMap is centred at (1334 - 1625) / 2 = -145.5, so the
 * same strip is cut off above and below, and a new height moves the whole town. Inside it the
 * picture lies at mapTop and its inner box at -mapTop, which cancel out. A y in the town therefore
 * counts from the upper edge of boxSysMap: the ground's 665 is 665 - 145.5 = 519.5 in the scene.
 */
const map = { width: towns.ground.width, height: 1625 };

/** The town by the evening light, from the sky to the leaves before it. */
const town = (
  <picture var="imgSysMap" x={0} y={mapTop} {...map}>
    <box x={0} y={-mapTop} {...map} mouseThrough>
      <picture var="imgScrollBg1" {...towns.sky} x={0} y={0} />
      <box var="boxMetroArea" x={500} y={60} width={900} height={260} />
      <picture var="imgScrollBg2" {...towns.far} x={0} y={400} />
      <box var="boxScroll2" x={0} y={0} width={towns.far.width} height={860}>
        <Life var="imgmodel20" x={560} y={850} />
      </box>
      <picture var="imgScrollBg3" {...towns.hills} x={0} y={470} />
      <box var="boxScroll3" x={0} y={0} width={towns.hills.width} height={890} />
      <picture {...towns.ground} x={0} y={665} />

      <House kind="fate" var="imgFate" dot="imgTipFate" x={140} street="back" title="观星台" />
      <House kind="wargod" var="imgWg" dot="imgTipWg" x={390} street="back" title="武神祭坛" label="labWg" />
      <House kind="palace" var="imgPalace" dot="imgTipPalace" x={690} street="back" title="英灵殿" />
      <House
        kind="practice"
        var="imgPractice"
        dot="imgTipPractice"
        x={1085}
        street="back"
        title="试炼塔"
        label="labTower"
      />
      <House kind="clan" var="imgClan" dot="imgTipClan" x={1385} street="back" title="家族" label="labClan" />
      <House
        kind="cross"
        var="imgCrossServer"
        dot="imgTipCrossServer"
        x={1645}
        street="back"
        title="跨服战场"
        label="labCS"
      />
      <Life var="imgmodel2" x={920} y={884} scale={0.42} />
      <Life var="imgmodel3" x={1235} y={892} scale={0.42} />

      <House
        kind="wishing"
        var="imgWishing"
        dot="imgTipWishing"
        x={265}
        street="middle"
        title="许愿树"
        label="labWish"
      />
      <House kind="summon" var="imgSummon" dot="imgTipSum" x={636} street="middle" title="召唤阁" label="labSummon" />
      <House kind="arena" var="imgArena" dot="imgTipArena" x={1200} street="middle" title="演武场" label="labArena" />
      <House kind="rift" var="imgRift" dot="imgTipRift" x={1530} street="middle" title="时空裂缝" label="labChlg" />
      <Life var="imgmodel24" x={636} y={922} />
      <Life var="imgmodel25" x={1532} y={936} />
      <Life var="imgmodel4" x={890} y={1062} scale={0.5} />
      <Life var="imgmodel5" x={410} y={1072} scale={0.5} />
      <Life var="imgmodel6" x={1390} y={1076} scale={0.5} />

      <House kind="combine" var="imgCombine" dot="imgTipCombine" x={728} street="front" title="合成" label="labMelt" />
      <House
        kind="shop"
        var="imgMythShop"
        dot="imgTipMythShop"
        x={1050}
        street="front"
        title="神秘集市"
        label="labMythShop"
      />
      <House kind="training" var="imgIns" dot="imgTipTraining" x={1400} street="front" title="历练" label="labPrac" />
      <Life var="imgmodel23" x={791} y={1004} />
      <Life var="imgmodel26" x={1400} y={1212} />
      <Life var="imgmodel7" x={850} y={1252} scale={0.58} />
      <Life var="imgmodel8" x={260} y={1246} scale={0.58} />
      <Life var="imgmodel9" x={1640} y={1250} scale={0.58} />
      <Life var="imgmodel21" x={420} y={1300} />
      <Life var="imgmodel22" x={1220} y={1300} />
      <picture var="imgScrollBg4" {...towns.front} x={0} y={1290} />
    </box>
  </picture>
);

/** Entrances that are always there, around the button that folds them. */
const corner = (
  <box x={-330} y={850} width={800} height={344} mouseThrough pin={{ bottom: 138 }}>
    <box var="boxLDV" x={330} y={0} width={100} height={284}>
      <Entrance kind="news" var="btnNotice" x={0} y={0} visible={false} />
      <Entrance kind="dailyTask" var="btnDailyTask" dot="imgTipDailyTask" closes x={0} y={94} />
      <Entrance kind="recommended" var="btnFmt" x={0} y={188} />
    </box>
    <box var="boxLDH" x={418} y={246} width={370} height={100}>
      <Entrance kind="mail" var="btnMail" dot="imgTipMail" count="labMail" x={0} y={0} />
      <Entrance kind="friend" var="btnFriend" dot="imgTipFriend" closes x={90} y={0} />
      <Entrance kind="rank" var="btnRank" dot="imgTipRank" closes x={180} y={0} />
      <Entrance kind="video" var="btnVideo" dot="imgTipVideo" closes x={270} y={0} />
    </box>
    <button var="btnExpend" {...towns.expand} x={350} y={280} />
    <box var="boxTip" x={390} y={272} width={28} height={28}>
      <RedDot var="imgTipExpend" x={0} y={0} visible />
    </box>
  </box>
);

/** Entrances that come and go; two boxes lay out those that are open. */
const icons = (
  <box var="boxIcon" x={32} y={174} width={718} height={800} mouseThrough>
    <panel var="pBox" x={0} y={-88} width={718} height={700} mouseThrough>
      <control is={grid} var="boxLT1" x={116} y={88} width={600} height={100} direction="row" wrap>
        {buttons.map(([name, [, , , dot = `${name}Dot`]], index) => (
          <Entrance kind={name} var={name} dot={dot} time={times[name]} sample={{ visible: index < 9 }}>
            {name === "btnAddLog" && <picture var="imgAddLogin" x={24} y={10} width={52} height={52} />}
          </Entrance>
        ))}
      </control>
    </panel>
    <panel var="pBox2" x={0} y={0} width={718} height={800} mouseThrough>
      <control is={grid} var="boxRT1" x={668} y={0} width={100} height={100} />
    </panel>
    <box x={0} y={-78} width={100} height={140} mouseThrough>
      <button var="btnActPanel" {...pulls.fold} x={-8} y={16} />
      <box var="boxTipAct" x={36} y={34} width={28} height={28}>
        <RedDot var="imgTipActPanel" x={0} y={0} visible />
      </box>
    </box>
    <button var="btnFold2" skin="ui/baseUI/img_more.png" width={44} height={32} x={646} y={60}>
      <RedDot var="imgTipFold" x={34} y={-8} />
    </button>
  </box>
);

/** The home page: the town, the player above it, and the ways to everything. */
export default (
  <scene width={750} height={1334}>
    <picture var="imgAdptBg" x={0} y={0} width={750} height={1334} />
    <picture var="imgTopBg" skin={towns.night.skin} x={0} y={0} width={750} height={2} />
    <picture var="imgBottomBg" skin={towns.earth.skin} x={0} y={1332} width={750} height={2} />
    <box var="boxSysMap" x={0} y={(1334 - map.height) / 2} width={750} height={map.height}>
      <box var="boxRect" x={0} y={mapTop} width={map.width} height={10} />
      {town}
    </box>

    <box x={0} y={174} width={750} height={800} mouseThrough>
      <box var="boxLimit" x={650} y={246} width={100} height={100} mouseThrough />
    </box>
    <box var="boxTask" x={430} y={1100} width={310} height={90} mouseThrough pin={{ bottom: 144 }} />
    <picture var="imgReward" x={14} y={330} />
    <button var="btnAD" {...entrances.chest} x={4} y={600} pin={{ bottom: 500 }} />
    <box
      var="boxAdEff"
      mouse
      x={4}
      y={600}
      width={100}
      height={100}
      pin={{ bottom: 500 }}
      scripts={{ [glow]: { effId: "1032" } }}
    >
      <RedDot var="imgTipChest" x={74} y={0} />
      <RedDot var="imgTipStageChest" x={74} y={0} />
    </box>
    {corner}
    {icons}
    <button var="btnQQHongbao" {...entrances.springPackets} x={610} y={500}>
      <RedDot var="imgTipQQHB" x={70} y={0} />
    </button>
    <box var="boxHeadInfo" x={0} y={0} width={750} height={112} mouseThrough>
      <PlayerBar var="imgHead" />
    </box>
  </scene>
);
