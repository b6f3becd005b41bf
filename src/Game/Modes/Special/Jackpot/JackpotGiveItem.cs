using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>On a row of the jackpot's ranks: gives that player sugar beans, once a day.</summary>
public class JackpotGiveItem : Component
{
    const int c_NotGiven = 0, c_Given = 1, c_HasEnough = 2;

    /// <summary>By player id. Rows are used again, and the two ranks have many players in common.</summary>
    [PerLogin] static readonly Dictionary<uint, int> DicGiveStates = [];

    public SceneObject m_GiveBtn, m_DisableGiveBtn;
    public int m_GuideID;
    public AudioItem m_Audio;

    uint m_RoleID;
    string m_AccountName = "";

    public static bool GiveOut => LocalPlayerDatabase.JackpotInfo is { } info && info.giveCnt >= info.giveTotalCnt;
    public int GiveState => DicGiveStates.GetValueOrDefault(m_RoleID);

    /// <summary>A row that is scrolled back to brings the state from before a gift.</summary>
    public void SetInfo(uint roleID, string accountName, int state)
    {
        (m_RoleID, m_AccountName) = (roleID, accountName);
        if (state != c_NotGiven) DicGiveStates[roleID] = state;
        else if (LocalPlayerDatabase.JackpotInfo is { giveCnt: 0 }) DicGiveStates.Remove(roleID);
    }

    public void OnClicked()
    {
        (uint to, string name) = (m_RoleID, m_AccountName);
        if (GiveOut) UILobby.Current?.ShowTips(Localization.JackpotGiveLimitTips);
        else if (GiveState == c_HasEnough) UILobby.Current?.ShowTips(Localization.JackpotGetLimitTips);
        else if (GiveState == c_NotGiven)
        {
            SoundManager.PlayOnce(m_Audio);
            this.WhileShown().OnceForPlayer(new HttpRequestJackpotGiveSugarBean { to = to }, answer => OnGiveSuccess(answer, to, name));
        }
    }

    protected override void OnFrame()
    {
        bool offered = LocalPlayerDatabase.JackpotInfo != null && m_RoleID != 0 && m_RoleID != LocalDataCenter.MyRoleID && GiveState != c_Given;
        bool possible = !GiveOut && GiveState == c_NotGiven;
        m_GiveBtn.SetActive(offered && possible);
        m_DisableGiveBtn.SetActive(offered && !possible);
    }

    void OnGiveSuccess(HttpResponseJackpotGiveSugarBean answer, uint to, string name)
    {
        LocalPlayerDatabase.JackpotInfo?.giveCnt = answer.giveCnt;
        DicGiveStates[to] = answer.ret != 0 ? c_HasEnough : c_Given;
        UILobby.Current?.ShowTips(answer.ret != 0 ? Localization.JackpotGetLimitTips
            : StringUtility.Format(Localization.JackpotGiveSuccessTips, Settings?.jackpotGiveSugarBean, Localization.SugarBean, StringUtility.AsText(name)));
        SetGuide(m_GuideID);
        // Some give in return at once.
        RefreshAssetsInfo();
    }
}
