/*
 * Hangs a player's title beside the name or in a container of its own. ShowTitle reads the id from
 * the public parameters and, if it has changed, schedules MakeTitle, which replaces the old title
 * with a copy of the big or small template. m_TitleId is the id last asked for, even if no title
 * came of it.
 */
using GameMessages;

namespace Game;

public partial class ShowVipInfo
{
    public enum TitleLayoutType { TextRight = 1, TextLeft }

    public TitlePrefabType m_TitleType = TitlePrefabType.None;

    /// <summary>On which side of the title the name stands.</summary>
    public TitleLayoutType m_TitleLayoutType = TitleLayoutType.TextRight;
    public Vector2 m_Deviation;
    public float m_Scale = 1;

    /// <summary>Without one the title stands beside the name.</summary>
    public SceneObject? m_TitleContiner;

    [NonSerialized] public SceneObject? m_Title_Inst;
    [NonSerialized] public int m_TitleId = -1;

    public void ClearTitle()
    {
        DestroyTitle();
        m_TitleId = -1;
    }

    /// <summary>
    /// Keeps m_TitleId, so ShowTitle takes the same id as unchanged; ClearTitle resets it too.
    /// </summary>
    public void DestroyTitle()
    {
        m_Title_Inst?.Destroy();
        m_Title_Inst = null;
    }

    void ShowTitle(int[]? parameters)
    {
        const int Place = (int)PublicParamType.UseTitle;
        if (parameters is not { Length: > Place }) ClearTitle();
        else if (parameters[Place] != m_TitleId)
        {
            m_TitleId = parameters[Place];
            // Two changes in quick succession thus build one title, with the later id.
            this.Cancel(MakeTitle);
            // By then the name is as wide as it will be.
            this.After(.1f, MakeTitle);
        }
    }

    void MakeTitle()
    {
        DestroyTitle();
        SceneObject? parent = m_TitleContiner ?? m_NameTxt?.Owner;
        if (parent == null || m_TitleType == TitlePrefabType.None || LocalResources.TitleConfigsTable.Find(m_TitleId) is not { } row) return;
        string template = m_TitleType == TitlePrefabType.Big ? TitlePrefab.TitlePrefabBig : TitlePrefab.TitlePrefabSmall;
        m_Title_Inst = new DynamicPrefab("Titles/" + template).gameObject?.Copy(parent);
        if (m_Title_Inst == null) return;
        m_Title_Inst.Get<TitlePrefab>()?.SetData(row, m_TitleContiner?.Get<Text>() ?? m_NameTxt);
        // With a deviation of (10, 0) and a parent 150 wide, TextRight puts X at 10 and TextLeft
        // at -140.
        m_Title_Inst.AnchoredPosition = m_TitleLayoutType == TitleLayoutType.TextRight
            ? m_Deviation : m_Deviation with { X = m_Deviation.X - (int)parent.Size.X };
        m_Title_Inst.Scale = new(m_Scale);
        EngineUtilities.SetLayer(m_Title_Inst, parent.Layer);
    }
}
