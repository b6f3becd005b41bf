/*
 * Draws one cell of the ring board by its kind: a plain or special prize, the critical strike, or
 * the cell for many prizes. SetItem picks the pictures and colours, LightUp and Shine work the
 * cell's own cursor as the board's light passes or stops, and OnClickItem picks what a click
 * opens.
 */
using GameMessages;

namespace Game;

/// <summary>A cell of the <see cref="AniversaryLuckyDraw"/>. Each has a light of its own.</summary>
public class AniversaryLuckyDrawNewItem : AniversaryCell
{
    public enum Rank { Plain, Special, Jumble }
    public enum Picture { Prize, Strike, Jumble }

    const int c_Special = 1, c_Strike = 2, c_Jumble = 3, c_JumbleCell = 5, c_StrikeItem = 10;

    public UIState<Rank> m_BGSt, m_Special;
    public UIState<Picture> m_IconSt;
    public Image m_Cursor;

    [NonSerialized] public IntCallback? ItemClickCallback;

    /// <summary>
    /// Info of another type counts as plain.
    /// </summary>
    int Kind => (m_Info as AniversaryLotteryDrawInfo)?.isSpecial ?? 0;

    public override void DoAwake()
    {
        base.DoAwake();
        m_BGSt.State = Rank.Plain;
    }

    public override void SetItem(DecorateLotteryDrawInfo info)
    {
        m_Info = info;
        m_IconSt.State = Kind switch { c_Strike => Picture.Strike, c_Jumble => Picture.Jumble, _ => Picture.Prize };
        // A strike has no prize to look up, so it leaves before the drop item is read.
        if (Kind == c_Strike)
        {
            m_Owned.SetActive(false);
            m_Count.Owner.SetActive(false);
            return;
        }
        DropItem item = LocalResources.DropItemTable.Get(info.dropItemID);
        Show(info, item, Kind == c_Special);
        m_BGSt.State = m_Special.State = Kind switch { c_Special => Rank.Special, c_Jumble => Rank.Jumble, _ => Rank.Plain };
        m_Icon.Owner.Scale = new(item.Type switch { DropItemType.HeadIcon => .8f, DropItemType.IconBox => 1.2f, _ => 1 });
        // Shine starts from alpha 0, so a refilled cell needs its cursor made opaque again.
        m_Cursor.Color = m_Cursor.Color.WithAlpha(1);
    }

    public override void LightUp(bool flag) => m_Cursor.Owner.SetActive(flag);

    public override void Shine(int times)
    {
        // An earlier blink would go on changing the same alpha, so it is ended first.
        Tweens.Kill(m_Cursor);
        m_Cursor.Color = m_Cursor.Color.WithAlpha(0);
        m_Cursor.FadeTo(1, .2f).Loop(times);
    }

    public override void OnClickItem()
    {
        // Goes by the cell's place on the board, not by its kind.
        if (mId == c_JumbleCell) ItemClickCallback?.Invoke(mId);
        else if (Kind == c_Strike) ItemPreviewButton.Preview(c_StrikeItem);
        else base.OnClickItem();
    }
}
