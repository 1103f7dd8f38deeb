import { Btn, Dialog, Frame, Heading, Small, Strong } from "#kit";
import { InscriptionCell } from "./_inscriptions";

/** Inscriptions that stand on no page can become ink again. */
export default (
  <Dialog title="铭文分解" width={690} height={960}>
    <Frame kind="tray" var="imgBottom" width={618} height={620}>
      <list
        var="listGrah"
        x={24}
        y={20}
        width={570}
        height={580}
        repeatX={4}
        spaceX={12}
        spaceY={10}
        scroll="vertical"
        selectEnable
        cell={
          <InscriptionCell is="runtime.GraphResolveGrid">
            <box name="select" width={1} height={1} visible={false} />
            <check name="checkBox" skin="ui/baseUI/check.png" x={84} y={-4} width={42} height={42} mouse />
          </InscriptionCell>
        }
      />
    </Frame>
    <row gap={8} height={34}>
      <Heading title="已选择" var="imgTitle2" width={320} />
      <Strong var="labCnt" sample={{ text: "3/15" }} />
    </row>
    <Small var="labDesc2" text="写在铭文页上的铭文不会出现在这里" />
    <row gap={48}>
      <Btn var="btnAuto" label="自动放入" color="green" />
      <Btn var="btnSure" label="分 解" />
    </row>
  </Dialog>
);
