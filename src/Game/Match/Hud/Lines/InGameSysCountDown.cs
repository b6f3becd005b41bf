using System.Globalization;
using GameMessages;

namespace Game;

/// <summary>Counts down the last seconds before something that the server has announced.</summary>
public class InGameSysCountDown : GameNetBehaviour, IHudExample
{
    /// <summary>A word that announces something, how many seconds are counted, and which of its parameters says when it happens.</summary>
    [Serializable]
    public class CountDownInfo
    {
        public int ID, WarningSec, ParamIndex;
    }

    public List<CountDownInfo> m_CountDownInfos = [];
    public SceneObject m_Content;
    public Text m_CountDownText;

    /// <summary>A picture for each second, that of the last one first.</summary>
    public UIStateImage m_Count;
    public AudioItem m_Audio;

    CountDownInfo m_Running;
    string[] m_ParamList = [];
    int m_Step;

    public override void OnRpcSysInfoWords(RpcSysInfoWords msg)
    {
        if (m_CountDownInfos.Find(info => info.ID == msg.wordID) is not { } info) return;
        if (!int.TryParse(msg.paramList.At(info.ParamIndex), CultureInfo.InvariantCulture, out int seconds) || seconds < info.WarningSec) return;
        // The record belongs to others too; this list gets the seconds left.
        (m_Running, m_Step, m_ParamList) = (info, info.WarningSec, [.. msg.paramList]);
        this.Cancel(CountDown);
        this.Every(seconds - info.WarningSec, 1, CountDown);
    }

    void IExample.ShowExample() => OnRpcSysInfoWords(new RpcSysInfoWords { wordID = m_CountDownInfos[0].ID, paramList = ["3"] });

    void CountDown()
    {
        m_Content.SetActive(--m_Step >= 0);
        if (m_Step < 0)
        {
            this.Cancel(CountDown);
            return;
        }
        // Shown anew, so that its entrance runs again.
        m_Count.Owner.SetActive(false);
        m_Count.State = m_Step;
        m_Count.Owner.SetActive(m_Step < m_Count.m_Sprites.Count);
        m_ParamList[m_Running.ParamIndex] = NumberText.Of(m_Step + 1);
        m_CountDownText.Value = InGameSysInfo.TextOf(m_Running.ID, m_ParamList);
        SoundManager.PlayOnce(m_Audio);
    }
}
