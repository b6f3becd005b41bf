/*
 * Surrounds a player's head with a frame and, for some frames, a moving effect. SetIconBox looks
 * up the id: a row goes to ShowFrame, which copies m_VipK below m_Icon once and then reuses the
 * copy, while an unknown id hides both and enables the default graphic. It ends in ShowRelations,
 * so m_RoleID and m_FriendshipValue must be set first.
 */
namespace Game;

// The frame around the head.
public partial class ShowVipInfo
{
    /// <summary>Between these ids lie the frames that charm levels bring, and those of gift levels.</summary>
    public const int DefaultHeadBoxID = 43100, CharmHeadBoxID = 43200, GiftsHeadBoxID = 43300;

    /// <summary>A frame is so much larger than the head; its drawing and the moving ones have these sizes.</summary>
    const float c_Larger = 1.6f, c_FrameSize = 410, c_EffectSize = 512;

    /// <summary>Shown when there is no other frame.</summary>
    public SceneObject? m_DefaultK;
    public VipKuang? m_VipK;

    [NonSerialized] public VipKuang? m_VipK_Inst;
    [NonSerialized] public SceneObject? m_HB_Effect_Inst;
    [NonSerialized] public HeadBoxTableInfo? m_Info;

    public void SetIconBox(int headBoxId)
    {
        HeadBoxTableInfo? box = LocalResources.m_HeadBoxTable.Find(headBoxId);
        if (box != null) ShowFrame(box);
        else
        {
            m_VipK_Inst?.Owner.SetActive(false);
            RemoveEffect();
        }
        m_DefaultK?.Get<Graphic>()?.Enabled = box == null;
        // Set only after ShowFrame, because ShowEffect compares the new effect with that of the
        // row shown before. An unknown id keeps the earlier row.
        m_Info = box ?? m_Info;
        ShowRelations();
    }

    void ShowFrame(HeadBoxTableInfo box)
    {
        if (m_VipK_Inst == null && m_Icon != null && m_VipK != null)
        {
            m_VipK_Inst = m_VipK.Copy(m_Icon.Owner);
            // A head 205 wide gives 205 * 1.6 / 410 = 0.8, so the drawing of 410 comes out 328
            // wide.
            m_VipK_Inst.Owner.Scale = new Vector3((int)m_Icon.Owner.Size.X, (int)m_Icon.Owner.Size.Y, (int)m_Icon.Owner.Size.X) * c_Larger / c_FrameSize;
        }
        if (m_VipK_Inst != null)
        {
            m_VipK_Inst.Owner.SetActive(true);
            ShowLevel(m_VipK_Inst.m_CharmLevelTxt, box.Id, DefaultHeadBoxID, CharmHeadBoxID);
            ShowLevel(m_VipK_Inst.m_GiftsLevelTxt, box.Id, CharmHeadBoxID, GiftsHeadBoxID);
            if (m_VipK_Inst.Owner.Get<Image>() is { } frame)
            {
                frame.Sprite = SpriteSource.Inst.FindSprite(box.Icon);
                // Types 0 and 2 show the still frame and 4 hides it, leaving the effect alone;
                // other types change neither.
                if (box.Type is 0 or 2 or 4) frame.Enabled = box.Type != 4;
            }
        }
        if (box.Type == 0) RemoveEffect();
        else if (box.Type is 2 or 4) ShowEffect(box.Effect);
    }

    /// <summary>
    /// Id 43105 shows 5 as charm level and 43205 shows 5 as gift level. The bounds themselves, such
    /// as 43200, show neither.
    /// </summary>
    static void ShowLevel(Text text, int id, int from, int to)
    {
        bool shown = id > from && id < to;
        text.Owner.SetActive(shown);
        if (shown) text.Value = (id - from).ToString();
    }

    void ShowEffect(string effect)
    {
        // An effect of the same name goes on running, so a refresh doesn't start it anew.
        if (m_Info?.Effect != effect) RemoveEffect();
        if (m_HB_Effect_Inst.Alive() || m_Icon == null) return;
        m_HB_Effect_Inst = new DynamicPrefab("DynamicHeadBox/" + effect).gameObject?.Copy(m_Icon.Owner);
        if (m_HB_Effect_Inst == null) return;
        m_HB_Effect_Inst.Scale = new(m_Icon.Owner.Size.X * c_Larger / c_EffectSize);
        EngineUtilities.SetLayer(m_HB_Effect_Inst, m_Icon.Owner.Layer);
    }

    void RemoveEffect()
    {
        m_HB_Effect_Inst?.Destroy();
        m_HB_Effect_Inst = null;
    }
}
