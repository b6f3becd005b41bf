using GameMessages;

namespace Game;

/// <summary>A ring board's cell that shows its amount apart from its name, and stands out if its prize is a special one.</summary>
public abstract class AniversaryCell : DecorateLuckyDrawItem
{
    const int c_TwoColors = 1, c_Orange = 2;

    /// <summary>A text for each colour of the name.</summary>
    public UIStateItem m_Count;

    /// <summary>Shines until the special prize is won.</summary>
    public SceneObject m_Effect;

    /// <summary>With 1 all special prizes are written in one colour, else each in that of its quality.</summary>
    public int mType;

    protected void Show(DecorateLotteryDrawInfo info, DropItem item, bool special)
    {
        int color = !special ? 0 : mType == c_TwoColors ? c_Orange : ColorOf(item);
        Show(info, item, item.Name, color);
        Write(m_Count, color, $"x{info.count}");
        m_Count.Owner.SetActive(info.count > 1);
        m_Effect.SetActive(special && info.hadDrew != 1);
    }
}

/// <summary>For a <see cref="LuckyDraw"/> of sixteen cells, whose corners are special.</summary>
public class AniversaryLuckyDrawItem : AniversaryCell
{
    public SceneObject m_Special;

    public static bool IsCorner(int cell) => cell is 0 or 5 or 8 or 13;

    public override void SetItem(DecorateLotteryDrawInfo info)
    {
        bool special = IsCorner(mId);
        Show(info, LocalResources.DropItemTable.Get(info.dropItemID), special);
        m_Bg?.State = special ? 1 : 0;
        m_Special.SetActive(special);
    }
}
