/*
 * Keeps the messages of a tab and turns them into rows for its scroll view. A derived page calls
 * Clear, then gives the view what Add returns. A row carries an index into GetData's list and this
 * page, not the message itself.
 */
using GameMessages;
using LightUI;

namespace Game;

/// <summary>A tab of the message board.</summary>
public abstract class IHomeLandMessageTabPage : UIEventListener
{
    public HomelandMessageUI m_Board;
    public UIDataScrollView m_DataView;

    /// <summary>Later messages are new.</summary>
    [NonSerialized] public int m_LastReqTimeStamp;

    readonly List<HomeLandMessageInfo> m_MsgInfos = [];

    public IReadOnlyList<HomeLandMessageInfo> GetData() => m_MsgInfos;

    public virtual void VisitPlayerHomeland(uint roleID) { }
    public virtual void GotoShop(int dropID) { }

    protected void Clear()
    {
        m_MsgInfos.Clear();
        m_DataView.ClearItems();
    }

    /// <summary>Takes further messages, and answers their rows.</summary>
    protected CommonDataCollection.ArrayWrapper Add(HomeLandMessageInfo[] messages)
    {
        m_MsgInfos.AddRange(messages);
        // With 5 messages held and 3 added, the range starts at 8 - 3 = 5, so the new rows get 5
        // to 7.
        return CommonDataCollection.Rows(Enumerable.Range(m_MsgInfos.Count - messages.Length, messages.Length),
            index => CommonDataCollection.Of("index", index).With("manager", this));
    }
}
