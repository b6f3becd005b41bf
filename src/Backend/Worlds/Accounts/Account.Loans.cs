using GameMessages;

namespace Backend;

// What becomes of looks that were the player's for a time only, once they have expired.
sealed partial class Account
{
    /// <summary>
    /// Takes off what has run out. A skin also leaves the wardrobe, so that it can be bought, and the player is told of it;
    /// all else stays there as something that has ended and may be renewed.
    /// </summary>
    void EndLoans()
    {
        foreach (SkinInfo skin in info.skinsOwned)
            if (skin.expiredTimeLeft == 0) Unseen(ModuleType.SKIN_TIME_OUT, skin.skinID);
        info.skinsOwned = Array.FindAll(info.skinsOwned, static skin => skin.expiredTimeLeft != 0);
        if (!Array.Exists(info.skinsOwned, skin => skin.skinID == info.currentSkin.skinID)) info.currentSkin = info.skinsOwned.FirstOrDefault(info.currentSkin);

        if (!CanWearCloth(info.currentCloth)) info.currentCloth = 0;
        PlayerPublicInfo shown = info.publicInfo;
        if (Array.Exists(info.headBoxesOwned, frame => frame.id == shown.curHeadBox && frame.expiredTimeLeft == 0)) shown.curHeadBox = 0;
        if (Array.Exists(info.bubbleBoxesOwned, bubble => bubble.id == info.currentBubbleBox && !bubble.isValid)) info.currentBubbleBox = 0;

        int[] titles = [.. info.titles.Where(static title => title.expiredTimeLeft == 0).Select(static title => title.id)];
        if (titles.Contains(Param(PublicParamType.UseTitle))) SetParam(PublicParamType.UseTitle, 0);
        info.showTitleIds = Array.ConvertAll(info.showTitleIds, id => titles.Contains(id) ? 0 : id);
    }
}
