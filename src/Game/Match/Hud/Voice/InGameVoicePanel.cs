using GameMessages;

namespace Game;

/// <summary>
/// What both ways of speaking in a match share. The server gives the floor to one player at a time, for a fee; the others see who
/// speaks, and may silence them for the rest of the match. A HUD has one of the two.
/// </summary>
public abstract class InGameVoicePanel : GameNetBehaviour
{
    public enum Recorder { Ready, Busy }

    /// <summary>All who only watch speak under it.</summary>
    const uint c_Spectators = 1;

    public UIState<Recorder> m_RecordState;

    /// <summary>Offers to silence the speaker, to hear them again.</summary>
    public UIStateItem m_MuteState;
    public SceneObject m_RecordButton, m_CountdownPane, m_PlaybackPane, m_CoinCost;
    public Text m_Countdown, m_SpeakerName, m_Fee;
    public FollowStateItem m_Follow;
    public InGameVolume m_Volume;

    /// <summary>Whom the player has silenced, or wants to hear all the same.</summary>
    readonly Dictionary<uint, bool> m_Muted = [];

    /// <summary>Only an answer may switch the microphone on: no server listens unasked.</summary>
    bool m_HasAsked;

    /// <summary>Who holds the floor; 0 for nobody.</summary>
    protected uint SpeakerID { get; set; }
    protected bool IsOtherSpeaking => SpeakerID != 0 && SpeakerID != OwnID;

    /// <summary>Who has switched off both music and sounds is to hear no voice either, unless they ask for it.</summary>
    protected bool IsSpeakerMuted => m_Muted.TryGetValue(SpeakerID, out bool muted) ? muted
        : GameSettings.Inst is { MusicEnable: false, SoundEnable: false };

    protected static uint OwnID => GameRuntimeMP.WitnessMode ? c_Spectators : InGameSceneMP.Inst?.PlayerID ?? 0;

    /// <summary>Null once the match is over: its end has music of its own.</summary>
    protected static InGameUI? Music => InGameScene.Inst is { IsGameOver: true } ? null : InGameUI.Inst;
    static int Fee => LocalPlayerDatabase.Settings?.voiceChatCostCoin ?? 0;

    protected static bool IsOfOtherTeam(uint roleID) =>
        InGameSceneMP.Inst is { PlayerNameInfo: { } own } scene && scene.GetNameInfo(roleID) is { } other && other.teamOrderID != own.teamOrderID;

    protected static void Send(LightNet.CmdOrRpc record) => GameNetManager.Inst?.Send(record);
    protected static void SilenceMusic() => Music?.FadeBGM(true, 0);
    protected static void RestoreMusic() => Music?.FadeBGM(false, 0);

    protected override void OnCreated()
    {
        base.OnCreated();
        m_Fee.Value = $"{Fee}";
    }

    /// <summary>A tip says what stands in the way.</summary>
    protected void AskForFloor(int seconds)
    {
        if (!SoundRecoder.OnCheckPrepareForRecord()) return;
        // It is heard once it is complete, and after the end by nobody.
        if (InGameScene.Inst?.TimeLeft < seconds + 1) UILobby.Current?.ShowTips("快结束了，这句来不及说啦");
        else if (LocalPlayerDatabase.PlayerInfo?.gold < Fee) UILobby.Current?.ShowTips(StringUtility.Format(Localization.TipsNoEnoughMoney, Localization.Coin));
        else
        {
            m_HasAsked = true;
            Send(new CmdWantVoiceChat { durationSec = seconds });
        }
    }

    public sealed override void OnRpcWantVoiceChat(RpcWantVoiceChat msg)
    {
        if (!m_HasAsked) return;
        m_HasAsked = false;
        OnAnswer(msg.isAllow);
    }

    protected abstract void OnAnswer(bool isAllowed);

    protected void PayFee()
    {
        this.ShowPaid(m_CoinCost, m_RecordButton.Parent!, Fee);
        LocalPlayerDatabase.SendVoiceChat();
    }

    protected void ToggleMuted() => m_Muted[SpeakerID] = !IsSpeakerMuted;

    protected void ShowCountdown(int seconds) => m_Countdown.Value = StringUtility.Format(Localization.YouAreSpeaking, seconds);

    protected void ShowSpeaker(bool shown)
    {
        m_PlaybackPane.SetActive(shown);
        if (!shown) return;
        string name = InGameSceneMP.Inst?.GetNameInfo(SpeakerID)?.name ?? "";
        (m_SpeakerName.Value, m_MuteState.State) = (name, IsSpeakerMuted ? 1 : 0);
        m_Follow.SetFollowInfo(SpeakerID, name, npc: false);
    }
}
