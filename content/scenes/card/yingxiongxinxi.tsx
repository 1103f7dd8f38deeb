/*
 * Builds the full-screen frame around a hero: his figure with side buttons above, one page below
 * it, and a strip of tabs at the foot. Tabs and side buttons come from tables, so a row's order
 * decides where its button stands. The five rooms lie at one and the same place and start hidden;
 * two shown at once would cover each other. boxSZ comes after boxContent in the tree and so lies
 * over it, tabs included. The entry animation gets its parts as a string of names, which has to be
 * changed along with the var of a part.
 */
import { frames, heroes } from "#builder/art/names";
import { Btn, DoorLock, Frame, Heading, Mark, RedDot, SideButton } from "#kit";
import { HeroName } from "./_heroName";
import { HeroPage } from "./_heroPage";
import { StarPage } from "./_heroStar";

/** Where other features put the pages of a hero that are theirs: between his figure and the tabs. */
const Room = ({ var: name }: { var: string }) => (
  <box var={name} y={766} width={750} height={450} mouseThrough visible={false} pin={{ bottom: 118 }} />
);

/**
 * Each row holds the var of the tab, its key in heroes.tabs and, if it has one, the var of its red
 * dot. btnHero has no third entry, so the test on dot leaves the red dot out there, while the door
 * lock is added to every tab. Being constant, the keys keep their literal types for the lookup in
 * heroes.tabs.
 */
const tabs = [
  ["btnHero", "btn_yingxiong"],
  ["btnStar", "btn_shengxing", "imgTipStar"],
  ["btnFate", "btn_mingge", "imgTipFate"],
  ["btnSkill", "btn_jueji", "imgTipSkill"],
  ["btnGem", "btn_baoshi", "imgTipGem"],
  ["btnFukusho", "btn_fujiang", "imgTipSis"],
  ["btnChip", "btn_gudong", "imgTipChip"],
  ["btnSZ", "btn_shenzhuang", "imgTipSZ"],
] as const;
/**
 * Distance from one tab's left edge to the next. Eight tabs make the group 8 * 110 = 880 wide,
 * more than the 545 of the panel around it, so not quite five show at a time. The group's own gap
 * is 110 - 105 = 5, and it agrees with the x of the tabs only while a tab is 105 wide.
 */
const tabStep = 110;

/**
 * Built like the tabs: var, kind and perhaps a red dot. Buttons stand 64 apart, so the sixth
 * begins at 320 and ends the 384 of boxFairy; a seventh needs a wider box.
 */
const sides = [
  ["btnReborn", "sbtn_chongsheng"],
  ["btnResolve", "sbtn_chaifen"],
  ["btnPellet", "sbtn_danyao", "imgTipPellet"],
  ["btnFeature", "sbtn_pifu", "imgTipFeature"],
  ["btnGraph", "sbtn_mingwen", "imgTipGraph"],
  ["btnSkillPrev", "sbtn_xianshu"],
] as const;

/**
 * The door lock hangs on the name btnPellet, so renaming that row in the table means changing the
 * test too. btnLegend and boxComment stand at the same spot, 545 by 10, and neither starts hidden:
 * whoever fills the scene has to choose between them. btnOper is a box around two buttons, in
 * spite of its name.
 */
const Buttons = () => (
  <>
    <box var="boxFairy" x={12} y={10} width={384} height={74}>
      {sides.map(([button, kind, dot], index) => (
        <SideButton var={button} kind={kind} dot={dot} x={index * 64} y={0}>
          {button === "btnPellet" && <DoorLock x={4} y={14} width={56} />}
        </SideButton>
      ))}
    </box>
    <SideButton var="btnLegend" kind="sbtn_renwuzhi" dot="imTipLegend" x={545} y={10} />
    <box var="boxComment" x={545} y={10} width={64} height={74}>
      <SideButton var="btnComment" kind="sbtn_pinglun" />
    </box>
    <box var="btnOper" x={615} y={10} width={130} height={74}>
      <SideButton var="btnShare" kind="sbtn_fenxiang" x={0} y={0} />
      <choice var="btnLock" {...heroes.lock} height={74} x={65} y={0} />
    </box>
  </>
);

/** A hero with everything that makes him stronger. */
export default (
  <scene width={750} height={1334}>
    <picture var="imgAdptBg" skin="ui/baseUI/kuang_shade.png" sizeGrid="20,20,20,20" width={750} height={1334} mouse />
    <picture var="imgBg" width={750} height={1625} x={0} y={-291} pin={{ bottom: 0 }} />
    <box var="boxContent" width={750} height={1334} mouseThrough pin={{ top: 0, bottom: 0 }}>
      <box width={750} height={766} mouseThrough pin={{ centerY: -284 }}>
        <picture {...heroes.beam} x={165} y={130} mouseEnabled={false} />
        <picture {...heroes.dais} x={165} y={590} mouseEnabled={false} />
        <box var="boxEff" x={375} y={658} width={1} height={1} />
        <box var="boxModel" x={375} y={670} width={1} height={1} scale={2.05} />
        <HeroName />
        <Buttons />
        <Mark kind="left" var="btnPrev" x={134} y={420} />
        <Mark kind="right" var="btnNext" x={564} y={420} />
      </box>
      <HeroPage />
      <StarPage />
      {["boxFate", "boxRise", "boxSkill", "boxGem", "boxFukusho"].map(room => (
        <Room var={room} />
      ))}
      <box var="boxChip" width={750} height={1334} mouseThrough visible={false} pin={{ top: 0, bottom: 0 }} />
      <Frame
        kind="tray"
        var="operMask"
        x={36}
        y={1026}
        width={678}
        height={150}
        justify="center"
        visible={false}
        mouse
        pin={{ bottom: 158 }}
      >
        <Heading title="预 览" />
      </Frame>
      <box var="boxOper" x={195} y={1226} width={550} height={100} mouseThrough pin={{ bottom: 8 }}>
        <picture
          var="imgTabBg"
          skin={frames.shade.skin}
          sizeGrid="20,40,20,40"
          x={550}
          y={-4}
          width={1090}
          height={104}
          anchorX={1}
          scaleX={0.5}
        />
        <panel var="tabPanel" x={0} y={0} width={545} height={100}>
          <radio var="tabType" x={0} y={2} width={tabs.length * tabStep} height={96} space={tabStep - 105}>
            {tabs.map(([name, kind, dot], index) => (
              <choice var={name} {...heroes.tabs[kind]} height={96} x={index * tabStep} y={0}>
                {dot && <RedDot var={dot} x={76} y={0} />}
                <DoorLock y={32} />
              </choice>
            ))}
          </radio>
        </panel>
        <box var="_btnRot" x={462} y={6} width={80} height={84} mouse>
          <picture
            var="_btnrot"
            skin="ui/yingxiong/sbtn_gengduo.png"
            x={10}
            y={12}
            width={60}
            height={60}
            anchorX={0.5}
            anchorY={0.5}
          />
          <RedDot var="imgTipAll" x={56} y={0} />
        </box>
      </box>
      <Mark kind="back" var="btnClose" x={16} y={1240} pin={{ bottom: 18 }} />
      <picture
        var="boxShare"
        skin={frames.tip.skin}
        sizeGrid={frames.tip.sizeGrid}
        x={560}
        y={92}
        width={176}
        height={212}
        visible={false}
      >
        {["跨服", "世界", "家族"].map((channel, index) => (
          <Btn var={`btnShare${index + 1}`} label={channel} size="small" x={26} y={18 + index * 60} />
        ))}
      </picture>
    </box>
    <box var="boxSZ" width={750} height={1334} mouseThrough visible={false} pin={{ top: 0, bottom: 0 }} />
    <control
      is="game.acg.render.sysTools.comp.EntryAni"
      var="ani1"
      parts="boxModel,boxName,boxBase,boxOper"
      width={1}
      height={1}
    />
  </scene>
);
