/*
 * Shows one prize on a ring board, with its name, colour, and marks for owned and already won. A
 * board calls SetItem with the prize and its place; this looks up the item, hands the common part
 * to Show, and then adds background and owned mark. Until m_Info is set the cell counts as
 * unfilled, and OnCreated blanks it through DoAwake.
 */
using GameMessages;

namespace Game;

/// <summary>A cell of a ring board.</summary>
public class DecorateLuckyDrawItem : Component
{
    public Image m_Icon;
    public SceneObject m_Owned, hadDrewMask;
    public SceneObject? glow;

    /// <summary>The name, as a text for each colour: plain, purple, orange, red. The background goes by the same four.</summary>
    public UIStateItem m_NameItem;
    public UIStateImage? m_Bg;

    [NonSerialized] public DecorateLotteryDrawInfo? m_Info;

    /// <summary>The cell's place on the board.</summary>
    [NonSerialized] public int mId;

    public virtual void DoAwake()
    {
        Glow(false);
        m_Icon.Owner.SetActive(false);
        m_Bg?.State = 0;
        Write(m_NameItem, 0, "");
        m_Owned.SetActive(false);
    }

    /// <summary>
    /// The place is stored first, so that an override of the other SetItem can already read it.
    /// </summary>
    public void SetItem(DecorateLotteryDrawInfo info, int id)
    {
        mId = id;
        SetItem(info);
    }

    public virtual void SetItem(DecorateLotteryDrawInfo info)
    {
        DropItem item = LocalResources.DropItemTable.Get(info.dropItemID);
        bool isDecoration = item.Type == DropItemType.Decoration;
        int color = isDecoration ? ColorOf(item) : 0;
        // Decorations go without a count, others read like Namex10. An empty name stays empty
        // instead of turning into a bare count.
        Show(info, item, isDecoration || item.Name == "" ? item.Name : $"{item.Name}x{info.count}", color);
        m_Bg?.State = color;
        // Has to follow Show, which switches this mark off.
        m_Owned.SetActive(LocalPlayerDatabase.IsOrnamentOwned(info.dropItemID));
    }

    public virtual void LightUp(bool flag) { }
    public virtual void Shine(int times) { }
    public virtual void OnClickItem() => ItemPreviewButton.Preview(m_Info?.dropItemID ?? 0);

    public void Animate() => Owner.Get<Animator>()?.Play("XingYunChouJiangFX_FanPai");
    public void Glow(bool on) => glow?.SetActive(on);

    /// <summary>A board that is still hidden may have filled it already.</summary>
    protected override void OnCreated()
    {
        if (m_Info == null) DoAwake();
    }

    /// <summary>
    /// Qualities 3, 4 and 5 give colours 1, 2 and 3; those outside that range are plain.
    /// </summary>
    protected static int ColorOf(DropItem item) => item.Quality is >= 3 and <= 5 ? item.Quality - 2 : 0;

    protected static void Write(UIStateItem texts, int state, string text)
    {
        // The state picks which text is active, so it must be set before the value is written.
        texts.State = state;
        texts.ActiveText?.Value = text;
    }

    protected void Show(DecorateLotteryDrawInfo info, DropItem item, string name, int color)
    {
        m_Info = info;
        Write(m_NameItem, color, name);
        m_Icon.Sprite = SpriteSource.Inst.FindSprite(item.Icon);
        m_Icon.Owner.SetActive(true);
        m_Owned.SetActive(false);
        hadDrewMask.SetActive(info.hadDrew == 1);
    }
}
