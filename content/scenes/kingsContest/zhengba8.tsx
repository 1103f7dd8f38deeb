import { Dialog, Frame } from "#kit";
import { Attributes, Cells, HeroHead, piece, Section, Skills, width } from "../arena/_heroInfo";

/** A hero as the contest of kings makes everybody. */
export default (
  <Dialog title="英雄详情" width={700} height={790}>
    <HeroHead />
    <Frame kind="tray" width={width + 34} height={500}>
      <panel x={12} y={12} width={width + 14} height={476} scroll="vertical">
        <vbox x={5} y={0} width={width} gap={10}>
          <Attributes />
          <Skills />
          <Section box="boxJewel" title="【异宝/仙器】">
            <Cells var="listJewel" of={piece} />
          </Section>
        </vbox>
      </panel>
    </Frame>
  </Dialog>
);
