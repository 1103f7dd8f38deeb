import { cells } from "#builder/art/names";
import { Btn, Dialog, Html, Mark, Strong, Text, WoundedHeroes } from "#kit";

/** The item that revives the fallen. */
export default (
  <Dialog title="复 活" width={690} height={876}>
    <row width={590} gap={20}>
      <box width={116} height={106}>
        <picture {...cells.item[3]} />
        <icon var="imgIcon" x={8} y={8} width={90} height={90} mouse sample={{ resID: "702003.png" }} />
        <Mark kind="plus" var="btnAdd" x={74} y={66} />
      </box>
      <column width={450} gap={8} align="start">
        <row gap={8}>
          <Text text="拥有" />
          <Strong var="labCount" width={100} sample={{ text: "3" }} />
        </row>
        <Html
          var="htmlDesc"
          width={450}
          height={62}
          sample={{ html: "使用后，所有倒下的英雄<span color='#3b9063'>立即复活</span>，<br/>并恢复全部生命。" }}
        />
      </column>
    </row>
    <WoundedHeroes rows={3} />
    <Btn var="btnUse" label="使 用" />
  </Dialog>
);
