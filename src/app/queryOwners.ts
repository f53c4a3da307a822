/** What an address names that is there for everybody, or only counted. All else is one person's, or tells of them. */
const forEverybody = new Set(
  [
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
  ].flatMap(names => names.split(' ')),
)

/** Whether somebody else may see the page too. What was searched for is theirs who typed it, but for a list of doctors. */
export const isForEverybody = (route: string, query: Partial<Record<string, string>>): boolean =>
  Object.entries(query).every(
    ([name, value]) =>
      !value || forEverybody.has(name) || (name === 'keyword' && route === 'pages/home/search/search'),
  )
