using GameMessages;

namespace Game;

/// <summary>The bubble beside the lobby's card: the nearest award that the player will get by rising.</summary>
public class PTokenIconAwardItem : Component
{
    public DropItemUI m_DItemUI;
    public Text m_ItemNum, m_ItemLabel;
    public UIStateImage m_UIStateQualityBg;
    public UIStateItem m_EffState;

    /// <summary>The award's level less one, and its place in that level.</summary>
    public int PreviewIndex { get; private set; }
    public int PreviewDropIndex { get; private set; }

    /// <summary>False when there is none.</summary>
    public bool RefreshData()
    {
        int mine = PTokenAwardTableInfoNew.MyLevel();
        PTokenAwardTableInfoNew? own = PTokenAwardTableInfoNew.MyLevelConfig();
        if (own == null) Debugger.LogError($"PTokenAwardTableInfoNew.MyLevelConfig is null ! lvl = {mine}");
        if (own is not { IsLast: false }
            || PTokenAwardTableInfoNew.OfSeason.Where(row => row.Level > mine && AwardOf(row) >= 0)
                .MinBy(static row => row.Level) is not { } next) return false;

        int index = AwardOf(next);
        (PreviewIndex, PreviewDropIndex) = (next.Level - 1, index);
        m_DItemUI.SetInfo(next.PayAward[index]);
        m_UIStateQualityBg.State = m_EffState.State = next.Quality.At(index);
        m_ItemNum.Value = next.CountStr.At(index) ?? "";
        m_ItemLabel.Value = StringUtility.Format(Localization.PTokenIconAwardItemStr, next.Level - mine);
        return true;
    }

    /// <summary>With the pass a level's first award, without it the last that is free; -1 for none.</summary>
    static int AwardOf(PTokenAwardTableInfoNew level) => Math.Min(
        LocalPlayerDatabase.MyLobbyPTokenInfosNew?.isPay == true ? 0 : Array.LastIndexOf(level.Free, 1), level.PayAward.Length - 1);
}
