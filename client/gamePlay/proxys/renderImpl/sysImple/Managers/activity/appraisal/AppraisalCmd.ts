/** Command ids of the ore appraisal. */
export class AppraisalCmd {
  static readonly BASE_INFO = "3.155";
  static readonly APPRAISAL_SEND = "3.156";
  static readonly APPRAISAL_BACK = "3.157";
  static readonly SWITCH_BACK = "3.158";
  static readonly UPSTONE_BACK = "3.159";
}
