/*
 * Unpacks the bodies that the server sends and hands them to the snakes in view. Each of the four
 * body messages has m_BodyDataMgr fill the shared list m_listSlitherBodyDatas, which ShowBodies
 * reads right after, so the two calls belong together in this order. When a snake leaves or dies,
 * the manager is told to forget what it holds for that id.
 */
using GameMessages;

namespace Game;

// Bodies come packed, whole or as the way that the head went. The second form of each also tells speed and width.
public partial class InGameSceneMP
{
    public override void OnSlitherBodyBaseSync(RpcSlitherBodyBaseSync msg)
    {
        m_BodyDataMgr.OnSlitherBodyBaseSync(msg, m_listSlitherBodyDatas);
        ShowBodies(withMotion: false);
    }

    public override void OnSlitherBodyFactorsSync(RpcSlitherBodyFactorsSync msg)
    {
        m_BodyDataMgr.OnSlitherBodyFactorsSync(msg, m_listSlitherBodyDatas);
        ShowBodies(withMotion: false);
    }

    public override void OnSlitherBodyBaseSync_2(RpcSlitherBodyBaseSync_2 msg)
    {
        m_BodyDataMgr.OnSlitherBodyBaseSync(msg, m_listSlitherBodyDatas);
        ShowBodies(withMotion: true);
    }

    public override void OnSlitherBodyFactorsSync_2(RpcSlitherBodyFactorsSync_2 msg)
    {
        m_BodyDataMgr.OnSlitherBodyFactorsSync(msg, m_listSlitherBodyDatas);
        ShowBodies(withMotion: true);
    }

    public override void OnSlitherBirthDeathSync(RpcSlitherBirthDeathSync msg)
    {
        base.OnSlitherBirthDeathSync(msg);
        // Also reached from OnSlitherInViewSync, which passes its changes through this method.
        foreach (SlitherBirthDeathInfo info in msg.slithers)
            if (info.Type != SlitherBirthDeath.EnterView) m_BodyDataMgr.Forget(info.id);
    }

    void ShowBodies(bool withMotion)
    {
        long now = InGameAnomalyCheck.GetCurrentMS();
        foreach (SlitherBodyData data in m_listSlitherBodyDatas)
        {
            StructBodyBaseInfo body = data.BaseInfo;
            Slither? snake = FindSlither(body.id);
            // The own snake has two times: when a body was received, and when there was a snake to
            // give it to. The first is noted even if the snake has not appeared yet.
            if (body.id != PlayerID) InGameAnomalyCheck.m_OtherPlayerBaseInfoRecvMS = now;
            else
            {
                InGameAnomalyCheck.m_PlayerBaseInfoRecvMS = now;
                if (snake != null) InGameAnomalyCheck.m_PlayerBaseInfoSetMS = now;
            }
            // Stands after the time stamps, so that a body that can't be shown still counts as
            // received.
            if (snake == null || body.points.Count < 2) continue;
            if (withMotion) snake.Sync(body.id, body.speed, body.width, body.points);
            else snake.Sync(body.points);
        }
    }
}
