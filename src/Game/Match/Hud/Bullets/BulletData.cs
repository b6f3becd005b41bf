/*
 * Collects spectators' messages in three queues, from which InGameBulletScreenArea on the same
 * object takes one line at a time through DequeueWords. Flowers take a detour: they are first
 * summed per sender, and OnFrame moves each sum to its queue when its time is up. Clear empties
 * all stages and the screen together.
 */
using GameMessages;

namespace Game;

/// <summary>Bullet comments (danmaku) that wait their turn. Flowers mostly go first, then what spectators have written, then their ready-made words.</summary>
public class BulletData : GameNetBehaviour
{
    public const uint BulletType = 1;
    public const int FlowerWord = 0, CustomWord = 7;

    /// <summary>The flowers that one sender gave in a short time.</summary>
    sealed class FlowerWords(uint id, string name)
    {
        public uint ID => id;
        public string Name => name;
        /// <summary>
        /// Set by the first flower and not renewed by later ones, so steady giving can't hold a sum
        /// back.
        /// </summary>
        public double StartTime { get; } = Clock.RealTime;
        public int Count { get; set; }
    }

    /// <summary>Seconds over which flowers are summed.</summary>
    public int m_FlowerSetInterval = 2;
    public int m_WordsCacheLength = 100;

    /// <summary>The chance that a line gets the turn which its kind deserves.</summary>
    public float m_AppearProb = .75f;

    readonly Queue<RpcWitnessWords> m_Msgs = [];
    readonly Queue<RpcCustomWitnessWords> m_CustomMsgs = [];
    readonly Queue<FlowerWords> m_FlowerMsgs = [];
    readonly List<FlowerWords> m_FlowerItemList = [];

    public override void OnRpcWitnessWords(RpcWitnessWords msg)
    {
        if (!Owner.Active || msg.type != BulletType) return;
        if (msg.wordID == FlowerWord) FindFlowerItem(msg).Count++;
        else Enqueue(m_Msgs, msg);
    }

    public override void OnRpcCustomWitnessWords(RpcCustomWitnessWords msg)
    {
        if (Owner.Active) Enqueue(m_CustomMsgs, msg);
    }

    /// <summary>The next line, or an empty one.</summary>
    public string DequeueWords()
    {
        // With all three kinds waiting and a chance of .75, flowers get .75 of the turns, written
        // lines .25 × .75 = .1875 and ready-made ones the remaining .0625. A kind that waits alone
        // needs no luck, so the result is empty only when all queues are.
        if (m_FlowerMsgs.Count > 0 && (m_CustomMsgs.Count + m_Msgs.Count == 0 || Chance.Source.NextSingle() < m_AppearProb))
        {
            FlowerWords flowers = m_FlowerMsgs.Dequeue();
            // The receiver is whoever is watched when the line is taken out, which is why Clear
            // must run when that changes.
            string? receiver = LocalDataCenter.IsMyRoleID(WitnessSwitch.WitnessRoleID) ? Localization.You : InGameSceneMP.Inst?.PlayerNameInfo?.name;
            return InGameSysInfo.TextOf(FlowerWord, [flowers.Name, receiver ?? "", NumberText.Of(flowers.Count)]);
        }
        if (m_CustomMsgs.Count > 0 && (m_Msgs.Count == 0 || Chance.Source.NextSingle() < m_AppearProb))
        {
            RpcCustomWitnessWords custom = m_CustomMsgs.Dequeue();
            // Line breaks become spaces, so the text crosses the screen as one row.
            return InGameSysInfo.TextOf(CustomWord, [custom.name, custom.words?.ReplaceLineEndings(" ") ?? ""]);
        }
        return m_Msgs.TryDequeue(out RpcWitnessWords? preset) ? InGameSysInfo.TextOf(preset.wordID, [preset.name]) : "";
    }

    public void Clear()
    {
        m_Msgs.Clear();
        m_CustomMsgs.Clear();
        m_FlowerMsgs.Clear();
        // What is still summed was for whoever was watched until now.
        m_FlowerItemList.Clear();
        Owner.Get<InGameBulletScreenArea>()?.Clear();
    }

    protected override void OnStart()
    {
        PlayerController.OnOtherWatched.Add(Clear);
        GameSettings.Inst.OnBulletScreenChanged.Add(UpdateSettings, this);
    }

    protected override void OnFrame()
    {
        // Sums are added in order of their start, so the first is the oldest and the loop may stop
        // at one that is still running.
        while (m_FlowerItemList.Count > 0 && Clock.RealTime - m_FlowerItemList[0].StartTime > m_FlowerSetInterval)
        {
            m_FlowerMsgs.Enqueue(m_FlowerItemList[0]);
            m_FlowerItemList.RemoveAt(0);
        }
    }

    void UpdateSettings()
    {
        if (!GameSettings.Inst.BulletScreenStatus) Clear();
    }

    FlowerWords FindFlowerItem(RpcWitnessWords msg)
    {
        // Only running sums are searched; a flower after the sum has moved on begins a new one.
        FlowerWords? summing = m_FlowerItemList.Find(flowers => flowers.ID == msg.id);
        if (summing == null) m_FlowerItemList.Add(summing = new(msg.id, msg.name));
        return summing;
    }

    void Enqueue<T>(Queue<T> queue, T msg)
    {
        queue.Enqueue(msg);
        // When full, the oldest line gives way to the newest: at a length of 100, the 101st pushes
        // out the first.
        if (queue.Count > m_WordsCacheLength) queue.Dequeue();
    }
}
