using Game;
using GameMessages;

namespace Backend;

// Looks that are the player's for a time only: how they stay longer, and what becomes of them once they have expired.
sealed partial class Account
{
    /// <summary>The last frame and bubble worn that stay for good, or none; they come back when a lent one ends.</summary>
    public int ownFrame, ownBubble;

    /// <summary>
    /// Takes off what has run out. A skin also leaves the wardrobe, so that it can be bought, and the player is told of it;
    /// all else stays there as something that has ended and may be renewed.
    /// </summary>
    void EndLoans()
    {
        foreach (GameMessages.SkinInfo skin in info.skinsOwned)
            if (skin.expiredTimeLeft == 0) Unseen(ModuleType.SKIN_TIME_OUT, skin.skinID);
        info.skinsOwned = Array.FindAll(info.skinsOwned, static skin => skin.expiredTimeLeft != 0);
        news.newSkins = Array.FindAll(news.newSkins, id => Array.Exists(info.skinsOwned, skin => skin.skinID == id));
        // One that was sold before anybody looked at it could never lose its mark.
        news.newPendants = Array.FindAll(news.newPendants, one =>
            Array.Exists(info.pendants, pendant => pendant.pendantID == one.pendantID && pendant.expiredTimeLeft != 0));
        // The worn one is read from the save as a record of its own, which knows nothing of a later renewal.
        info.currentSkin = Array.Find(info.skinsOwned, skin => skin.skinID == info.currentSkin.skinID && IsThere(skin))
            ?? info.skinsOwned.Where(IsThere).OrderByDescending(skin => skin.skinID == ownSkin).FirstOrDefault(info.currentSkin);

        if (!CanWearCloth(info.currentCloth)) info.currentCloth = 0;
        PlayerPublicInfo shown = info.publicInfo;
        if (Array.Exists(info.headBoxesOwned, frame => frame.id == shown.curHeadBox && frame.expiredTimeLeft == 0)) shown.curHeadBox = ownFrame;
        if (Array.Exists(info.bubbleBoxesOwned, bubble => bubble.id == info.currentBubbleBox && !bubble.isValid)) info.currentBubbleBox = ownBubble;

        int[] titles = [.. info.titles.Where(static title => title.expiredTimeLeft == 0).Select(static title => title.id)];
        if (titles.Contains(Param(PublicParamType.UseTitle))) SetParam(PublicParamType.UseTitle, 0);
        news.newTitles = [.. news.newTitles.Except(titles)];
        info.showTitleIds = Array.ConvertAll(info.showTitleIds, id => titles.Contains(id) ? 0 : id);

        // One that was withdrawn stays owned, as it may come back, but can't be shown meanwhile.
        static bool IsThere(GameMessages.SkinInfo skin) => LocalResources.SkinTable.Find(skin.skinID) != null;
    }

    /// <summary>Lets all pendants of a quality stay longer; those that have run out begin anew. False when the player has none that could.</summary>
    public bool RenewPendants(int quality, int seconds, int butFor = 0)
    {
        PendantInfo[] renewed = Array.FindAll(info.pendants, pendant => pendant.pendantID != butFor && pendant.expiredTimeStamp >= 0
            && LocalResources.HangWidgetTable.Find(pendant.pendantID) is { CanRenew: not 0 } row && row.Quality == quality);
        foreach (PendantInfo pendant in renewed)
            pendant.expiredTimeStamp = checked(Math.Max(pendant.expiredTimeStamp, UtcTimeStamp.LocalNow()) + seconds);
        return renewed.Length > 0;
    }
}
