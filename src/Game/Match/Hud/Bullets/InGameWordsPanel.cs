/*
 * Offers phrases to a spectator and readies the flower, gift and space buttons for the watched
 * player. A tapped item finds the panel above it and hands itself over; the panel checks the
 * setting and the wait, sends the phrase's number to the server, shows a tip and toggles itself
 * shut. The buttons take their player at the start and again on each respawn.
 */
using GameMessages;

namespace Game;

/// <summary>The ready-made words of a spectator, and the buttons that act on the watched player: flower, gift and card.</summary>
public class InGameWordsPanel : Component
{
    const int c_Phrases = 6;

    public InGameWordsItem m_InGameWordItem;
    public FlowerButton m_SendFlowers;
    public MySpaceSendGiftChooseUI m_MySpaceSendGiftChooseUI;
    public SceneObject m_ClickPanel;
    public PlayerSpaceButton m_PlayerSpaceBtn;

    /// <summary>Seconds between two phrases.</summary>
    public float m_TimeInterval = 5;

    /// <summary>
    /// So far back that the first phrase is never refused as too fast.
    /// </summary>
    double m_LastTime = double.MinValue;

    /// <summary>Why nothing can be sent now, or null.</summary>
    public static string? WhyMuted(double lastTime, float interval) =>
        !GameSettings.Inst.BulletScreenStatus ? Localization.BulletScreenOffTip : Clock.Time - lastTime <= interval ? Localization.BulletScreenTooFast : null;

    public void OnChoose(InGameWordsItem phrase)
    {
        string? refusal = WhyMuted(m_LastTime, m_TimeInterval);
        if (refusal == null)
        {
            // Only a phrase that goes out restarts the wait, so tapping too early does not prolong
            // it. With 5 seconds, one sent at 20 blocks the next up to and including 25.
            m_LastTime = Clock.Time;
            SendBulletScreenToServer(phrase.id);
        }
        UILobby.Current?.ShowTips(refusal ?? LocalResources.BulletScreenTable.Get(phrase.id).Content);
        TrriglePanel();
    }

    public void TrriglePanel() => Show(!Owner.ActiveSelf);
    public void ShowSelf() => Show(true);
    public void HideSelf() => Show(false);

    public void SendGift()
    {
        if (InGameSceneMP.Inst?.PlayerNameInfo is { } player) MySpaceSendGiftChooseUI.ShowSendGiftChooseUI(m_MySpaceSendGiftChooseUI, player.id, player.name);
    }

    protected override void OnStart()
    {
        PlayerController.OnPlayerRespawn.Add(InitialPlayerContent, this);
        InitialPlayerContent();
        Owner.Fill(m_InGameWordItem, Enumerable.Range(1, c_Phrases).ToArray(), static (row, id) => row.SetInfo(id));
        HideSelf();
    }

    static void SendBulletScreenToServer(int id) => GameNetManager.Inst?.Send(new CmdSendWords { wordID = id });

    void Show(bool shown)
    {
        m_ClickPanel.SetActive(shown);
        Owner.SetActive(shown);
    }

    void InitialPlayerContent()
    {
        // Without a watched player the buttons keep what they had until the next respawn.
        if (InGameSceneMP.Inst?.PlayerNameInfo is not { } player) return;
        m_SendFlowers.SetFlowerInfo(player.id, player.name, npc: false);
        // Flowers go out as a word of their own without touching m_LastTime, so they do not delay
        // the next phrase.
        m_SendFlowers.OnFlowerSent = static () => SendBulletScreenToServer(BulletData.FlowerWord);
        m_SendFlowers.Owner.Get<InGameFlowerContinueButton>()?.OnUp();
        m_PlayerSpaceBtn.SetPlayerID(player.id, -1, null);
    }
}

/// <summary>One of the ready-made words.</summary>
public class InGameWordsItem : Component
{
    public Text m_Label;

    [NonSerialized] public int id;

    public void SetInfo(int wordID) => (id, m_Label.Value) = (wordID, LocalResources.BulletScreenTable.Get(wordID).Content);

    public void OnClick() => Owner.GetAbove<InGameWordsPanel>()?.OnChoose(this);
}
