using GameMessages;

namespace Game;

/// <summary>A row of the matching page. Each of its movements answers a handle that tells when the next row may begin.</summary>
public class GameMatchItem : GameMatchCard
{
    public enum Card { Other, First, Own }
    public enum Standing { Leads, Follows }

    const float c_EmptyRowTime = 0.1f, c_SlideIn = 200, c_RiseOut = 60, c_RiseIn = 30;

    public SceneObject m_DressLevelEffect, m_FirstRank;

    /// <summary>In the own row: its mark alone, or with how many players are ahead.</summary>
    public UIState<Standing> m_MyInfo;
    public UINumberEffect m_TranscendText;
    public UIState<Card> m_Bg;
    public Text m_RankText, m_NameText;

    /// <summary>Of another player and of the own; a name has a third for a VIP.</summary>
    public Color[] m_RankColor, m_NameColor;
    public float m_EnterTime = 0.5f, m_UpdateTime = 0.25f;

    [NonSerialized] public Vector2 originPos;

    Tween m_Sequence;
    int m_transcend;

    CanvasGroup Group => Owner.GetOrAdd<CanvasGroup>();

    /// <summary>Slides in with a player, or stays away without one.</summary>
    public GameAsyncCallback Enter(int transcend, GameMatchPlayerInfo? info)
    {
        GameAsyncCallback next = new();
        Draw(transcend, info);
        Group.Alpha = 0;
        m_Sequence = Tween.Sequence(this).Wait(info == null ? c_EmptyRowTime : m_EnterTime / 2).Call(() => next.onSuccess?.Invoke());
        if (info != null) Arrive(new Vector2(-c_SlideIn, 0), m_EnterTime);
        return next;
    }

    /// <summary>Another player takes the row after the last one has gone up and away. Null when there is nothing to wait for.</summary>
    public GameAsyncCallback? UpdateInfo(int transcend, GameMatchPlayerInfo? info)
    {
        if (info == m_MatchInfo)
        {
            Draw(transcend, info);
            return null;
        }
        GameAsyncCallback next = new();
        m_Sequence = Tween.Sequence(this).Append(Group.FadeTo(0, m_UpdateTime)).Join(Owner.MoveTo(originPos + Vector2.UnitY * c_RiseOut, m_UpdateTime))
            .OnComplete(() =>
            {
                m_DressLevelEffect.SetActive(false);
                Draw(transcend, info);
                m_Sequence = Tween.Sequence(this);
                if (info != null) Arrive(new Vector2(0, -c_RiseIn), m_UpdateTime);
                next.onSuccess?.Invoke();
            });
        return next;
    }

    /// <summary>Ends its movement in its place.</summary>
    public void Stop()
    {
        m_Sequence.Kill();
        Owner.AnchoredPosition = originPos;
        Group.Alpha = 1;
        m_DressLevelEffect.SetActive(m_MatchInfo != null);
    }

    public void Clear()
    {
        Draw(0, null);
        Stop();
    }

    void Arrive(Vector2 from, float seconds)
    {
        Owner.AnchoredPosition = originPos + from;
        m_Sequence.Insert(0, Owner.MoveTo(originPos, seconds)).Insert(0, Group.FadeTo(1, seconds)).Call(() => m_DressLevelEffect.SetActive(true));
    }

    void Draw(int transcend, GameMatchPlayerInfo? player)
    {
        int before = m_transcend;
        (m_transcend, m_MatchInfo) = (transcend, player);
        Owner.SetActive(player != null);
        if (player == null) return;
        DrawPlayer(player);
        bool own = player.IsOwn, first = player.rank == 1;
        m_FirstRank.SetActive(first);
        m_Bg.State = own ? Card.Own : first ? Card.First : Card.Other;
        m_RankText.Owner.SetActive(!first);
        (m_RankText.Value, m_RankText.Color) = (NumberText.Of(player.rank), m_RankColor[own ? 1 : 0]);
        m_NameText.Color = m_NameColor[player.headInfo.vipExpireTime > UtcTimeStamp.Now ? 2 : own ? 1 : 0];
        m_MyInfo.m_Widget.Owner.SetActive(own);
        if (!own) return;
        m_MyInfo.State = transcend > 0 ? Standing.Follows : Standing.Leads;
        m_TranscendText.SetNum(transcend, before);
        m_TranscendText.Animate(before);
    }
}
