// Shared by offline.html and unsupported_browser.html. Old browsers read this file too: no recent syntax.

/** The phone applications, by the word that tells their edition's site. The build writes the setting `appStores` here. */
var Utils = { mobileAndroidUrls: {}, mobileIosUrls: {} };

function getAbsoluteDomainUrl() {
  return window.location ? window.location.protocol + '//' + window.location.host : undefined;
}

function updateLinkByTcc() {
  var address = getAbsoluteDomainUrl();
  if (!address) return;
  for (var word in Utils.mobileAndroidUrls) {
    if (address.indexOf(word) !== -1) {
      var android = setLink('android-link', Utils.mobileAndroidUrls[word]);
      var ios = setLink('ios-link', Utils.mobileIosUrls[word]);
      document.getElementById('store-links').hidden = !(android || ios);
    }
  }
}

/** A link without an address would only reload the page. */
function setLink(id, address) {
  var link = document.getElementById(id);
  link.hidden = !address;
  link.href = address;
  return address;
}

updateLinkByTcc();
