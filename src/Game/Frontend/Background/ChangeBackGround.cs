namespace Game;

/// <summary>What lies behind the lobby's screens: its own scene, or a backdrop that some pages bring. One is shown at a time.</summary>
[OutlivesLogin]
public class ChangeBackGround : Component
{
    /// <summary>What was asked of the lobby's own scene before there was one.</summary>
    public static bool InitUpdateMainSceneEffsState, InitSceneEffsShow;

    /// <summary>Carries the backdrops that pages bring, and is what pans.</summary>
    public SceneObject? m_Residents;

    /// <summary>By index, from the back; 0 is the lobby's own scene.</summary>
    public List<SceneObject?> m_ResidentBackGrounds = [];

    /// <summary>Seconds of a fade.</summary>
    public float DuartionTime = .3f;
    public AudioItem? m_ChangeSound;

    /// <summary>Parts of the lobby's own scene.</summary>
    public SceneObject?[] m_Effects = [], m_Buttons = [];

    /// <summary>What was shown at the last change of pages, before the current one, and now.</summary>
    [NonSerialized] public int m_LastBackGroundIndex, LastResidentIndex = -1;
    public int CurrentresidentIndex;

    public static ChangeBackGround? Inst { get => field.IfAlive(); private set; }
    public int LastBackGroundIndex => m_LastBackGroundIndex;

    SceneObject? At(int index) => index >= 0 && index < m_ResidentBackGrounds.Count ? m_ResidentBackGrounds[index] : null;

    public void ChangeResidentBackGround(int residentIndex, bool noFade)
    {
        foreach (SceneObject? effect in m_Effects) effect?.SetActive(residentIndex == 0);
        if (m_Residents == null || residentIndex == CurrentresidentIndex || At(residentIndex) == null) return;
        int last = CurrentresidentIndex;
        Switch(residentIndex, noFade);
        LastResidentIndex = last;
    }

    /// <summary>A second return leads to the lobby's own scene.</summary>
    public void ReturnLastResidentBackGround(bool noFade)
    {
        if (m_Residents == null || LastResidentIndex == -1 || LastResidentIndex == CurrentresidentIndex) return;
        Switch(LastResidentIndex, noFade);
        LastResidentIndex = 0;
    }

    /// <summary>Moves the backdrops sideways.</summary>
    public Tween? PanBackground(float offset, float duration) =>
        m_Residents?.MoveLocalTo(m_Residents.LocalPosition with { X = offset }, duration);

    /// <summary>Shows or hides the buttons of the lobby's own scene, also when it doesn't exist yet.</summary>
    public static void UpdateMainSceneEffsState(bool show)
    {
        if (Inst is { } shown)
            foreach (SceneObject? button in shown.m_Buttons) button?.SetActive(show);
        else (InitUpdateMainSceneEffsState, InitSceneEffsShow) = (true, show);
    }

    protected override void OnCreated()
    {
        Inst = this;
        if (InitUpdateMainSceneEffsState) UpdateMainSceneEffsState(InitSceneEffsShow);
        InitUpdateMainSceneEffsState = false;
        UILobby.OnNotifyPageChange.Add(OnNotifyPageChange);
    }

    void OnNotifyPageChange(bool change)
    {
        if (change) m_LastBackGroundIndex = CurrentresidentIndex;
    }

    void Switch(int index, bool noFade)
    {
        SceneObject? from = At(CurrentresidentIndex), to = At(index);
        bool comesAbove = m_ResidentBackGrounds.IndexOf(to) > m_ResidentBackGrounds.IndexOf(from);
        TweenResident(from, false, noFade, isUpper: !comesAbove);
        TweenResident(to, true, noFade, isUpper: comesAbove);
        CurrentresidentIndex = index;
        SoundManager.PlayOnce(m_ChangeSound);
    }

    /// <summary>Of the two that change places only the upper one fades: between two that are half there one would see the black behind them.</summary>
    void TweenResident(SceneObject? background, bool show, bool noFade, bool isUpper)
    {
        if (background == null) return;
        if (show)
        {
            background.Get<BackGroundItemCtrl>()?.Show();
            background.SetActive(true);
        }
        foreach (Particles particles in background.GetAllBelow<Particles>(inactiveToo: true)) particles.Owner.SetActive(show);
        background.GetBelow<SpriteRendererGroup>()?.m_Alpha = show ? 1 : 0;
        if (background.GetBelow<CanvasGroup>() is not { } group) return;
        Tweens.Kill(group);
        if (show && !isUpper) group.Alpha = 1;
        Tween fade = group.FadeTo(show || !isUpper ? 1 : 0, DuartionTime);
        if (!show)
            fade.OnComplete(() =>
            {
                group.Alpha = 0;
                Hide(background);
            });
        if (noFade) fade.Complete();
    }

    static void Hide(SceneObject background)
    {
        background.Get<BackGroundItemCtrl>()?.Hide();
        background.SetActive(false);
        foreach (Particles particles in background.GetAllBelow<Particles>(inactiveToo: true))
            if (particles.Owner.Get<InitSceneEff>() == null) particles.Owner.SetActive(true);
    }
}
