/** For a visit within a hospital's usual hours. */
export const visitTips = [
  '就诊：就诊当天，请在医院找到医生，向医生出示预约成功短信后就诊',
  '退号：就诊当天早00:00前可在「我的预约」内在线退号，逾期不再办理',
]

const [, cancelling] = visitTips

/** Beyond the hospital's hours, before it is booked. */
export const overtimeTips = [
  '加班门诊由医生本人自愿加班提供号源（与医院无关）',
  cancelling,
  '未就诊：预约未就诊，将被拉黑不再提供挂号服务',
]

/** The same, once it is booked. */
export const bookedOvertimeTips = [
  '加班门诊由医生本人自愿加班提供号源，医院挂号处、护士台、导诊台可能均不知情，请严格按上述提示及短信说明就诊',
  cancelling,
  '未就诊：预约未就诊，将被拉黑不再提供挂号服务',
  '风险：若医生临时停诊，您将无法看诊，请注意查看短信通知及接听客服电话',
]

/** At a hospital that gives the patient a number on the day itself. */
export const numberTips = [
  '就诊当天到院后请#先向医生展示确认短信#，补号缴费后，医生加班给您看诊',
  '挂号费金额请#以到院实际缴纳为准#',
  '本次预约就诊当天不可取消预约，如需取消，#请在就诊前1天的24:00之前操作#',
  '#预约未就诊将被列入黑名单，不再提供挂号服务#，请按需预约',
  '如遇医生临时停诊，无法看诊，我们会电话或短信通知您',
]

/** What a patient does on such a day, at a partner clinic. */
export const overtimeSteps = [
  '就诊当天到院后，#请先找到医生诊室#，向医生展示确认短信或预约凭证，医生给予挂号资格',
  '青禾不收取任何费用，#就诊产生的费用均在医院缴纳#',
  '耐心候诊，医生在#门诊结束后#在医院加班为您看诊',
]
