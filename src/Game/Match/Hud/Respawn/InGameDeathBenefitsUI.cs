/*
 * Opens a panel with the icon and quality of a prop when OnRpcKiller names one, fades it in and
 * then starts RollProps, which explains the prop in a banner if its title is new to this player.
 * The panel closes by a timer, or earlier from OnLateFrame. Explained titles are kept in one
 * string, read in OnCreated and stored again with each new title.
 */
using System.Collections;
using GameMessages;

namespace Game;

/// <summary>Shows what a dead player gets for the next life in free play. The first time for each kind, a banner explains it.</summary>
public class InGameDeathBenefitsUI : GameNetBehaviour
{
    const string c_PlayedKey = "_InGameDeathBenefitsPlayed";

    public SceneObject m_Container, m_ScrollProps;
    public Image m_PropsIcon;
    public UIStateImage m_Quality;

    /// <summary>Seconds: the fade in, its delay while the screen is black and always, and how long the panel stays.</summary>
    public float m_ShowDuration = 0.2f, m_ShowDelayTime = 1, m_ShowDelayOffset = 0.3f, m_HideDelayTime = 3;

    /// <summary>The titles explained so far, each followed by a bar.</summary>
    [NonSerialized] public string m_AlreadyPlayedString = "";
    [NonSerialized] public CanvasGroup m_Alpha;

    public static InGameDeathBenefitsUI? Inst { get => field.IfAlive(); private set; }

    public override void OnRpcKiller(RpcKiller msg)
    {
        if (msg.type == 0 || LocalResources.FlyBeanTypeConfigTable.Find(msg.type) is not { } prop) return;
        m_PropsIcon.Sprite = SpriteSource.Inst?.FindSprite(prop.PropsIconName);
        m_Quality.State = prop.Quality;
        Show(prop.Name, prop.PropsFirstHint);
    }

    public void Show(string title, string content)
    {
        // Outside single mode a panel that is still open is closed instead.
        if (!GameRuntimeMP.SingleMode)
        {
            Hide();
            return;
        }
        bool black = InGameUI.Inst is { } screen && screen.IsBlack();
        m_Container.SetActive(true);
        m_Alpha.Alpha = 0;
        // With the default values the fade starts after 0.3 seconds, or 1.3 on a black screen, and
        // RollProps 0.2 later. The timer for Hide runs from now, so these delays are part of its 3
        // seconds.
        m_Alpha.FadeTo(1, m_ShowDuration).Delay(m_ShowDelayOffset + (black ? m_ShowDelayTime : 0))
            .OnComplete(() => this.StartRoutine(RollProps(title, content)));
        this.After(m_HideDelayTime, Hide);
    }

    public void Hide()
    {
        m_Container.SetActive(false);
        m_ScrollProps.SetActive(false);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        m_Alpha = m_Container.GetOrAdd<CanvasGroup>();
        if (InGameScene.Inst != null) m_AlreadyPlayedString = Store.Get(Key, "");
        Hide();
    }

    protected override void OnStart() => Inst = this;

    protected override void OnLateFrame()
    {
        // Stays open while the player is dead or absent and the game isn't over.
        if (!m_Container.Active || PlayerController.Inst is not { SlitherBody.Dead: false } && InGameScene.Inst is not { IsGameOver: true }) return;
        // Otherwise the old timer could close a panel that opens soon after.
        this.Cancel(Hide);
        Hide();
    }

    static string Key => LocalDataCenter.MyRoleID + c_PlayedKey;

    IEnumerator RollProps(string title, string content)
    {
        m_Container.SetActive(true);
        m_ScrollProps.SetActive(true);
        yield return Wait.Seconds(2);
        // Compares whole titles: "A|B|" holds A and B, and a title that is merely part of another
        // still counts as new.
        if (m_AlreadyPlayedString.Split('|').Contains(title)) yield break;
        InGameSlogans.Inst?.EnqueueBottomSlogan(title, content);
        m_AlreadyPlayedString += title + "|";
        Store.Set(Key, m_AlreadyPlayedString);
        Store.Flush();
    }
}
