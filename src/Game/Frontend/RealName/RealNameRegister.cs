/*
 * Sends a typed name and identity number to the servers and tells the opener how it ended.
 * Register has IdentityFields check them, SendFields posts them, and Send, which
 * RealNameRegisterGuidUI also calls with just an age, notes the success in the shared player data.
 * The callbacks from ShowConfirmInfo last for one opening, and at most one of them is raised.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The form that registers a player's name. It can be closed only when the confirmation has data.</summary>
[PerLogin]
public abstract class RealNameRegister : UIEventListener, IConfirmDialog
{
    public static bool isRealNameGuideShowing { get; private set; }

    public IdentityFields m_Fields;
    public SceneObject m_CloseBtn, m_Blocker, m_Content;
    public DropItemUI m_Item;

    VoidCallback? m_OnSuccess, m_OnCancel;

    public override void OnEnterUI(int param)
    {
        isRealNameGuideShowing = true;
        if (RealNameAward == null) RefreshRealNameAwardInfos(Opening.Guard(Init));
        // Runs even while the awards are missing, since a subclass sets up more here; the late
        // answer runs it again, so Init has to bear repeating.
        Init();
    }

    public override void OnExitUI()
    {
        isRealNameGuideShowing = false;
        m_Fields.Clear();
        VoidCallback? cancelled = m_OnCancel;
        m_OnSuccess = m_OnCancel = null;
        cancelled.Raise();
    }

    public void ShowConfirmInfo(Confirmation info)
    {
        (m_OnSuccess, m_OnCancel) = (info.OnSuccess, info.OnFailure);
        m_CloseBtn.SetActive(info.Data != null);
        m_Blocker.SetActive(info.Data == null);
    }

    public void Register() => m_Fields.Submit(Opening, SendFields);

    void SendFields()
    {
        HttpRequestRealNameRegister request = new() { playerRealName = m_Fields.PlayerName, playerRealID = m_Fields.Number };
        Opening.Once(() => Send(request, () =>
        {
            // Taken before GoBack, because OnExitUI clears it. With m_OnCancel already null, the
            // closing doesn't count as a cancellation.
            VoidCallback? registered = m_OnSuccess;
            m_OnCancel = null;
            Owner.Get<UIPopup>()?.GoBack();
            registered.Raise();
        }));
    }

    public static void Send(HttpRequestRealNameRegister request, VoidCallback? onSuccess, VoidCallback? onFailure = null) =>
        GameHttpManager.Inst?.Send(request, static answer =>
        {
            Settings?.nameRegisterTime = answer.nameRegisterTime;
            PlayerInfo?.isRealName = true;
            UILobby.Current?.ShowTips(Localization.RealNameRegisterSuccess);
        }, onSuccess, onFailure);

    protected virtual void Init() => m_Content.Fill(m_Item, RealNameAward?.awards);
}
