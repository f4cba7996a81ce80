/*
 * Collects profit additions so that each attribute has one entry: 10 percent joined by 5 for the
 * same id gives one entry of 15, and an unknown id is appended.
 */
#include "data/records/attribute_config.h"

#include "data/lookup.h"

namespace Tamber {

void AttributeConfigExtensions::AddOrMergeSameAttribute(std::vector<AttributeConfig>& attributeList,
                                                        const AttributeConfig& newAttribute) {
  if (AttributeConfig* same = FindBy(attributeList, &AttributeConfig::id, newAttribute.id)) {
    same->additionPercent += newAttribute.additionPercent;
  } else {
    attributeList.push_back(newAttribute);
  }
}

}  // namespace Tamber
