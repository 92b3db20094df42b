/*
 * Translates between the store form and the older gateway. olderScopes turns the gateway's scope
 * rows into the form's own scope shape, olderFieldsOf narrows the list of fields to those the
 * gateway takes, and olderRecordOf builds the outgoing record from the filled form. Whether the
 * customer type is a drug kind decides both which fields remain and which licence fields are sent.
 */
import { read } from '@/core/requests/endpoints'
import { mapResult } from '@/core/requests/results'
import { wholeAreaName, type Area } from '@/core/values/areas'
import type { ScopeSource } from '../../store/endpoints'
import { answerText, foodScopes, NO_SCOPES, questions, scopesText } from '../../store/questions'
import { fieldsOf } from '../../store/storeFields'
import { isDrugKind, type StoreFormInfo } from '../../store/storeForm'

const SCOPES = read<{ code: 2 | 5 }, { ItemName: string; ERPItemName: string }[] | null>('/api_basedata/BusinessScope/BusinessScopeDetailByCodeList')

/**
 * Device scopes are asked for under code 2, any other kind under code 5. ERPItemName becomes the
 * valueId, which olderRecordOf later joins into isSecondSize. A null list counts as empty.
 */
export const olderScopes: ScopeSource = async (host, of) =>
  mapResult(await host.ask(SCOPES, { code: of === 'deviceScopes' ? 2 : 5 }), rows =>
    (rows ?? []).map(({ ItemName, ERPItemName }) => ({ valueId: ERPItemName, scopesName: ItemName })),
  )

/** The gateway takes no pictures, no business licence of a clinic, and no filing number without a scope. */
export const olderFieldsOf = (info: StoreFormInfo) =>
  fieldsOf(info).filter(({ kind, field }) => {
    if (field === 'businessLicenseNo') return isDrugKind(info.customerType)
    // Only an empty list of device scopes drops the filing number. While deviceScopes is undefined
    // the comparison is undefined !== 0, so the field stays.
    return field === 'secondApparatusNo' ? info.deviceScopes?.length !== 0 : kind !== 'pictures'
  })

/** A store's form under the gateway's names. It is registered in the area where the phone stands. */
export function olderRecordOf(info: StoreFormInfo, areaHere?: Area) {
  const isDrug = isDrugKind(info.customerType)
  // Only one of the two sets of licence fields goes into the record. For a drug kind, isSecondSize
  // tells three cases apart: no deviceScopes gives an empty text, an empty list gives NO_SCOPES,
  // and the ids a and b give "a,b".
  const ofKind = isDrug
    ? {
        BusinessLicenseNo: info.businessLicenseNo,
        PharmaceuticalTradingNo: info.pharmaceuticalTradingNo,
        CustomerSecondApparatusType: info.customerSecondApparatusType,
        CustomerSecondApparatusTypeText: answerText(questions.devices.options, info.customerSecondApparatusType),
        isSecondSize: info.deviceScopes ? info.deviceScopes.map(({ valueId }) => valueId).join(',') || NO_SCOPES : '',
        SecondApparatusCode: info.secondApparatusNo,
      }
    : { BusinessNature: answerText(questions.nature.options, info.businessNature), MedicalEstablishmentNo: info.medicalEstablishmentNo }
  return {
    CustomerName: info.customerName,
    Address: info.address,
    ...ofKind,
    IsHasFood: info.isHasFood,
    IsHasFoodText: answerText(questions.food.options, info.isHasFood),
    IsHasFoodBusinessLincenseText: scopesText(foodScopes, info.foodScopes),
    FoodBusinessLincense: (info.foodScopes ?? []).map(({ scopesName }) => scopesName),
    FoodBusinessLincenseNo: info.foodBusinessLincenseNo,
    IsHasChineseMedicineDrink: info.isHasChineseMedicineDrink,
    IsHasChineseMedicineDrinkText: answerText((isDrug ? questions.decoctionPieces : questions.treatment).options, info.isHasChineseMedicineDrink),
    AreaId: areaHere?.id ?? '',
    AreaName: areaHere ? wholeAreaName(areaHere) : '',
    ReceivingAreaId: info.receivingArea?.id ?? '',
    ReceivingAreaName: info.receivingArea ? wholeAreaName(info.receivingArea) : '',
    ReceivingInfo: { Address: info.receivingAddress },
  }
}
