using GameMessages;

namespace Game;

/// <summary>A station of a road. Every second one stands higher, and they pop in one after another.</summary>
public class AniversaryRoadItem : AniversarySign
{
    public enum Light { Lit, Dark }

    public UIState<Light> m_StageSt;
    public Text m_Title, m_Time;
    public Animator m_Animation;
    public SceneObject m_Container;
    public Vector2 offset = new(0, 145);

    /// <summary>Seconds from one station's entrance to the next.</summary>
    public float timeSpan = .05f;

    Action<AniversaryActivity>? m_OnItemClick;
    Vector2? originPos;
    bool m_HasEntered;

    protected virtual bool IsLit => Runs;

    public void SetInfo(AniversaryActivity activityInfo, int index, Action<AniversaryActivity> onItemClick)
    {
        m_OnItemClick = onItemClick;
        Show(activityInfo);
        originPos ??= m_Container.AnchoredPosition;
        m_Container.AnchoredPosition = originPos.Value + index % 2 * offset;
        (m_Title.Value, m_Time.Value) = (Caption, AniversaryActivityBtn.ShortDates(activityInfo.time));
        m_StageSt.State = IsLit ? Light.Lit : Light.Dark;
        m_Icon.Grey = !IsLit;
        if (m_HasEntered) return;
        m_HasEntered = true;
        m_Icon.Owner.SetActive(false);
        this.WhileShown().After(index * timeSpan, PlayAnimation);
    }

    public void PlayAnimation()
    {
        m_Icon.Owner.SetActive(true);
        m_Animation.Play("In");
    }

    public void OnClick()
    {
        if (Info != null) m_OnItemClick?.Invoke(Info);
    }

    /// <summary>A station enters anew each time that the road is opened.</summary>
    protected override void OnDisabled() => m_HasEntered = false;
}
