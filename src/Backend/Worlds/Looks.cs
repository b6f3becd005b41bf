using Game;
using GameMessages;

namespace Backend;

/// <summary>What owning looks makes of a player: charm, the dress level that it reaches, and what ran out.</summary>
static class Looks
{
    public static int Charm(HttpResponsePlayerInfo info)
    {
        int now = UtcTimeStamp.LocalNow();
        return info.skinsOwned.Sum(skin => Lasts(skin.expiredTimeStamp) ? LocalResources.SkinTable.Find(skin.skinID)?.Charm ?? 0 : 0)
            + info.clothOwned.Sum(cloth => Lasts(cloth.expiredTimeStamp) ? LocalResources.SkinTable.Find(cloth.clothID)?.Charm ?? 0 : 0)
            + info.ornaments.Sum(static ornament => LocalResources.DecorationTable.Find(ornament.ornamentID)?.Charm ?? 0)
            + info.pendants.Sum(pendant => Lasts(pendant.expiredTimeStamp) ? LocalResources.HangWidgetTable.Find(pendant.pendantID)?.Charm ?? 0 : 0)
            + info.tailPipes.Sum(static pipe => LocalResources.m_TailPipeTable.Find(pipe.tailPipeID)?.Charm ?? 0)
            + info.wings.Sum(static wings => LocalResources.m_WingsTable.Find(wings.wingsID)?.Charm ?? 0)
            + info.headBoxesOwned.Sum(box => Lasts(box.expiredTimeStamp) ? LocalResources.m_HeadBoxTable.Find(box.id)?.Charm ?? 0 : 0)
            + info.bubbleBoxesOwned.Sum(box => Lasts(box.expiredTimeStamp) ? LocalResources.BubbleBoxTable.Find(box.id)?.Charm ?? 0 : 0)
            + info.bodysOwned.Sum(body => Lasts(body.expiredTimeStamp) ? LocalResources.BodyTable.Find(body.bodyID)?.Charm ?? 0 : 0);

        bool Lasts(int end) => end < 0 || end > now;
    }

    public static int DressLevel(int charm) => LocalResources.DressLevelTable.LastOrDefault(row => row.MinValue <= charm)?.Id ?? 1;
}
