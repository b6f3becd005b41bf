using Game;

namespace GameActions;

// What a tutorial shows and asks.

/// <summary>
/// Shows the tip panel, and its continue button after the delay. Unless <see cref="once"/>, the second bottom text stays when the state is left.
/// </summary>
public sealed class ShowGuideTipsUI : TimedAction
{
    public enum Hand { Any, Mouse, Finger }

    /// <summary>Only who plays with this is told: a state can have words for each.</summary>
    public Hand hand;
    public Var<bool> once = false;
    public Var<float> delay = 0;
    public Var<SceneObject?> target = new();
    public Var<int> state = 0;
    public Var<string> topText = "", buttomText = "", buttomText2 = "";

    bool m_Tells;

    GuideTipsUI? Panel => target.Value?.Get<GuideTipsUI>();

    protected override void Begin()
    {
        m_Tells = hand == Hand.Any || hand == Hand.Finger == Input.ByFinger;
        if (!m_Tells)
        {
            Finish();
            return;
        }
        target.Value?.SetActive(true);
        Panel?.SetTips(state, topText, buttomText);
    }

    protected override void OnFrame()
    {
        if (Timer < delay || Panel is not { } panel) return;
        panel.ShowContiueButton();
        Finish();
    }

    protected override void OnLeave()
    {
        if (!m_Tells) return;
        if (once) target.Value?.SetActive(false);
        else if (Panel is { } panel)
        {
            panel.SetTips(state, topText, buttomText2);
            panel.HideContent();
        }
    }
}

/// <summary>Shows an object for as long as its state lasts, and finishes after the delay.</summary>
public sealed class ShowGuideReward : TimedAction
{
    public Var<float> delay = 0;
    public Var<SceneObject?> target = new();

    protected override void Begin() => target.Value?.SetActive(true);

    protected override void OnFrame()
    {
        if (Timer >= delay) Finish();
    }

    protected override void OnLeave() => target.Value?.SetActive(false);
}

public sealed class ShowMessageBox : StateAction
{
    public Var<string> content = "", title = "", ok = "", cancel = "";
    public Var<bool> showYesNo = true;
    public GraphEvent onOK, onCancel;

    protected override void OnEnter()
    {
        if (UILobby.Current is not { } screens) Finish();
        else if (showYesNo) screens.ShowMessageBoxYesNo(content, ok, cancel, title, () => Answer(onOK), () => Answer(onCancel), showCloseButton: true);
        else screens.ShowMessageBoxOK(content, ok, title, () => Answer(onOK), showCloseButton: true);
    }

    /// <summary>The action finishes first: the event may lead into this very state again.</summary>
    void Answer(GraphEvent answer)
    {
        Finish();
        Send(answer);
    }
}

/// <summary>Shows or hides the bubble that explains a thing.</summary>
public sealed class ShowUITipsDialog : InstantAction
{
    public Var<bool> show = false;
    public Var<float> duration = 0;
    public Var<string> message = "";
    public Var<Vector2> offset = Vector2.Zero;
    public Var<bool> flip = false;
    public Var<SceneObject?> anchorTarget = new();

    protected override void Run()
    {
        if (show) UILobby.Current?.ShowTipDialog(message, "", anchorTarget.Value, offset, duration, flip);
        else UILobby.Current?.HideTipDialog();
    }
}

/// <summary>From the delay on, turns what pointers do to an object into events. It never finishes.</summary>
public sealed class UITriggerEvent : TimedAction
{
    public Var<SceneObject?> gameObject = new();
    public Var<float> delay = 0;
    public GraphEvent onPointerDown, onPointerUp, onPointerEnter, onPointerExit, onPointerClick;

    EventTriggerListener? m_Relay;

    protected override void Begin() => OnFrame();

    protected override void OnFrame()
    {
        if (m_Relay != null || Timer < delay || gameObject.Value is not { } thing) return;
        m_Relay = EventTriggerListener.Get(thing);
        m_Relay.onDown += Down;
        m_Relay.onUp += Up;
        m_Relay.onEnter += Enter;
        m_Relay.onExit += Exit;
        m_Relay.onClick += Click;
    }

    protected override void OnLeave()
    {
        if (m_Relay == null) return;
        m_Relay.onDown -= Down;
        m_Relay.onUp -= Up;
        m_Relay.onEnter -= Enter;
        m_Relay.onExit -= Exit;
        m_Relay.onClick -= Click;
        m_Relay = null;
    }

    void Down() => Send(onPointerDown);
    void Up() => Send(onPointerUp);
    void Enter() => Send(onPointerEnter);
    void Exit() => Send(onPointerExit);
    void Click() => Send(onPointerClick);
}

public sealed class PlayAudioItem : InstantAction
{
    public AudioItem? audioItem;
    public Var<bool> isNarrator = false;

    protected override void Run()
    {
        if (isNarrator) SoundManager.PlayNarrator(audioItem);
        else SoundManager.PlayOnce(audioItem);
    }
}
