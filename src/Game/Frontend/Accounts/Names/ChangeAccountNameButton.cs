using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The way to a new name. It has a tip until it is first pressed, and a red point until the name has been changed.</summary>
public class ChangeAccountNameButton : Component
{
    enum Progress { Unseen, Pressed, Changed }

    public const int IS_OLD_Player = 112;

    const string c_Progress = "CHANGE_ACCOUNT_NAME_GUIDE";

    public SceneObject m_RedPoint, m_Tips;

    public static bool IsNewPlayer => !IsGuideComplete(IS_OLD_Player);

    static Progress State { get => (Progress)GetPrefValueInt(c_Progress); set => SetPrefValue(c_Progress, (int)value); }

    /// <summary>The lobby never invites an old player to take a new name.</summary>
    public static void SetOldPlayer() => SetGuide(IS_OLD_Player);

    public static void CheckAccountNameEverChanged(VoidCallback? onChanged, VoidCallback? onNoChanged) =>
        OnGetChangeAccountNameInfo(() => (ChangeAccountNameInfo?.changedCount >= 1 ? onChanged : onNoChanged).Raise());

    protected override void OnCreated() => Owner.Get<Button>()?.Clicked.Add(OnClick);
    protected override void OnEnabled() => this.WhileShown().Listen(ref OnLoginInfoChanged, OnNameChanged);

    public void Show(bool show)
    {
        Owner.SetActive(show);
        Mark(false);
        if (show && State < Progress.Changed) CheckAccountNameEverChanged(Finish, () => Mark(State < Progress.Changed));
    }

    public void OnClick()
    {
        m_Tips.SetActive(false);
        if (State == Progress.Unseen) State = Progress.Pressed;
    }

    void OnNameChanged() => CheckAccountNameEverChanged(Finish, null);

    void Finish()
    {
        State = Progress.Changed;
        Mark(false);
    }

    void Mark(bool due)
    {
        m_RedPoint.SetActive(due);
        m_Tips.SetActive(due && State == Progress.Unseen);
    }
}
