namespace Game;

// The list of families folds down to their names.
[PerLogin]
public partial class WardrobeResidence
{
    const float c_FoldSeconds = .4f;

    /// <summary>Whether the cards show their pictures.</summary>
    public static bool m_WardrobeResidenceShow = true;

    /// <summary>The list begins to fold or to unfold, or has done so.</summary>
    public static readonly Signal OnUpdateShowStatus = new();

    /// <summary>Carries the list, and stands so far to the left when that is folded.</summary>
    public SceneObject m_Bg;
    public float m_Folded;
    public SceneObject m_TriangleIcon;

    /// <summary>Some family has news that the folded list can't show.</summary>
    public SceneObject m_RedPoint;

    bool m_Expanded = true;
    Tween m_BgTween;

    public void UpdateeDisplayType() => ChangeDisplayType(!m_Expanded);

    public void ChangeDisplayType(bool canShow)
    {
        if (canShow == m_Expanded) return;
        m_BgTween.Complete();
        m_Expanded = canShow;
        m_BgTween = m_Bg.MoveTo(m_Bg.AnchoredPosition with { X = canShow ? 0 : m_Folded }, c_FoldSeconds).Ease(Ease.InOutQuart);
        // The pictures are there for as long as any of them can be seen.
        if (canShow) Show();
        else m_BgTween.OnComplete(Show);

        void Show()
        {
            m_WardrobeResidenceShow = canShow;
            m_UIRoll.Owner.Get<TouchArea>()?.Enabled = canShow;
            m_TriangleIcon.Scale = new Vector3(canShow ? 1 : -1, 1, 1);
            UpdateRedPointStatus();
            OnUpdateShowStatus.Raise();
        }
    }

    public void UpdateRedPointStatus() => m_RedPoint.SetActive(!m_WardrobeResidenceShow
        && m_ResidenceList.Exists(static row => LocalPlayerDatabase.CheckNewSkinAndDressOfResidence(row.Id) > 0));

    protected override void OnCreated() => m_WardrobeResidenceShow = true;
}
