import type { Field } from '../models/fields.ts'
import { pageOf } from '../models/PageAbleContent.ts'
import { type DataType, dataOf, listOf } from '../models/ResponseEntity.ts'

/** A record, or a payload that comes in a shape of its own. */
type Model = DataType<unknown> | (Field<unknown> & { readonly name: string; fromJson(value: unknown): unknown })

const modules = import.meta.glob<object>(['../models/*.ts', '!../models/*.test.ts'], { eager: true })

const isModel = (found: unknown): found is Model =>
  typeof found === 'object' && found !== null && ('fromAnswer' in found || 'fromJson' in found)

const models = new Map<string, Model>()
for (const model of Object.values(modules).flatMap(Object.values).filter(isModel)) {
  if (models.has(model.name)) throw new Error(`Two models are called ${model.name}`)
  models.set(model.name, model)
}

/** What an answer can carry, by its name: the decoding worker gets only that. */
export const typeDecoders = {
  get(name: string): DataType<unknown> | undefined {
    const model = models.get(name)
    if (model) return 'fromAnswer' in model ? model : dataOf(model)
    const [, shape, of = '', key = ''] = /^(\w+)<(\w+)>\.?(\w*)$/.exec(name) ?? []
    const item = models.get(of)
    if (!item || !('fromJson' in item)) return undefined
    return shape === 'List' ? listOf(item, key) : pageOf(item)
  },
}
