using GameMessages;

namespace Game;

/// <summary>One of several lines that share a scene's words. It shows those of its own types, each with its icon.</summary>
public class InGameFilterSysInfo : InGameSysInfo
{
    [Serializable]
    public class SysIcon
    {
        public List<int> IDs = [];
        public SceneObject Icon;
    }

    public List<int> m_FilterTypes = [], m_ExcludeIds = [];
    public List<SysIcon> m_SysIcons = [];

    public override void OnRpcSysInfoWords(RpcSysInfoWords msg)
    {
        if (msg.type != Tip && !m_ExcludeIds.Contains(msg.wordID)) base.OnRpcSysInfoWords(msg);
    }

    protected override void OnStart()
    {
        m_Content.SetActive(false);
        m_MsgIcon?.Owner.SetActive(false);
    }

    protected override bool Shows(int type) => m_FilterTypes.Contains(type);

    protected override void Show(RpcSysInfoWords msg)
    {
        Show(msg, m_Content, TextOf(msg.wordID, msg.paramList));
        if (!Shows(msg.type)) return;
        foreach (SysIcon icon in m_SysIcons) icon.Icon.SetActive(icon.IDs.Contains(msg.wordID));
        InGameCommonSlogans.Inst?.TryAddToQueue(msg);
    }
}

/// <summary>Stands for such lines towards the other panels. They hear the server themselves, so it only shows its tips.</summary>
public class InGameFilterSysBroadCast : InGameSysInfo
{
    public InGameFilterSysInfo[] m_SysInfos = [];

    public override void OnRpcSysInfoWords(RpcSysInfoWords msg)
    {
        if (msg.type == Tip) base.OnRpcSysInfoWords(msg);
    }

    public override void DoLocalSysInfoWords(int wordID, int type = Line, string[]? paramList = null, uint playerID = 0, string name = "")
    {
        foreach (InGameFilterSysInfo line in m_SysInfos) line.DoLocalSysInfoWords(wordID, type, paramList, playerID, name);
    }
}
