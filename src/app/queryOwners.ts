import type { Names, Route, Routes } from '@/runtime/route'

/** What an address names that belongs to one person, or tells of them. */
type Personal = Names<
  | 'patientId personId profileId orderId orderType orderMode orderPrice videoOrderId extraOrderId herbOrderId'
  | 'diagnosisId diagnosisNumList prescPictureId registrationSheetId reserveId recordId invoiceId batchId'
  | 'couponId chosenDiagnosisCouponPairs isHerbOrder numberOfCopies commodityId taoBaoOrderId groupBuyId'
  | 'topicId msgId msg smsId snapshotId inquiryId inquiryType actQuestionBaseId guidanceId isGuidance'
  | 'triageMsgId triageDoctorId'
  | 'addressId addressInfo addressJump address city cityName adcode areaPathList userName userPhone phone'
  | 'nickName avatarUrl keyword word webView imgUrl'
  | 'access ticket shareKey unionKey relationId fromUser scene state time timeGroup'
  | 'appointKey appointNum appointTime periodStr limitType cId status statusDisplay typeDes startTime'
  | 'claimed create hasRedirect isOld isVideoOrder operationType refilling selfDoctor sharingPath skipStep'
  | 'navigateTo jumpProfile fromAiguidance defNo payPlatform paySubject showBackBtn'
>

/** What is there for everybody, or only counted. */
const forEverybody = list(
  'doctorId doctorName doctorHeadUrl label personType tipType price',
  'organId organIds onlyOrgan officialOrgan customerOrgan cloudOrganId department departmentId depId',
  'dutyId noDuty expectDay expectDutyId meetId meetType serviceId',
  'diseaseId diseaseType rankId rankKey rankType areaId areaType areaEnterType selectArea',
  'productId secretPrescId sectionId categoryId id subjectId videoId shareVideo channel',
  'act actId activityId ticketSource couponType freeConsultation ifVolunteer annualCard triage transfer',
  'type tag part page pageType pageKey viewPage filterLoc fastLabel fastFilterLabel',
  'focus replace popupType showDeptPopup effectiveText entry entryType entry_scene',
  'from fromPage fromShare fromReminder fromSuggestion isShare enterFrom enterSource enterType',
  'source sourceType source_terminal shareSource msgSource refferer refferArea lastPath newLastPath',
  'secretPrescSource secretPrescBuySource sensorEntry sensorType sensorSecretPrescId smsTrackSource',
  'trackId trackEntryType bigdataActId bigDataEnterType bigDataIndex bigDataLastPath bigDataTrackPath',
  'chatAB mpId qrBizType output pageChannel platform sct talkPageType tweet_location tweet_tag version',
)

type Named<Query> = string extends keyof Query ? never : keyof Query & string
type Unsaid<Text> = Exclude<{ [Page in Route]: Named<Routes[Page]> }[Route], Personal | Names<Text>>

/** Whatever is new to the table of routes has to stand above: the compiler asks whose it is. */
function list<Text extends string>(
  ...texts: ([Unsaid<Text>] extends [never] ? Text : `Whose is ${Unsaid<Text>}?`)[]
): Set<string> {
  return new Set(texts.flatMap(text => text.split(' ')))
}

/** Whether somebody else may see the page too. What was searched for is theirs who typed it, but for a list of doctors. */
export const isForEverybody = (route: string, query: Partial<Record<string, string>>): boolean =>
  Object.entries(query).every(
    ([name, value]) =>
      !value || forEverybody.has(name) || (name === 'keyword' && route === 'pages/home/search/search'),
  )
