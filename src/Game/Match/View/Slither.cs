using GameMessages;

namespace Game;

/// <summary>One snake as the match shows it: who it is, and what was last heard of it. All that is heard goes through here to its body.</summary>
public class Slither : Component
{
    SlitherHeadInfo? m_HeadInfo;
    SlitherPlayerInfo? m_PlayerInfo;
    float m_CompositeScore;
    SlitherBody m_Body;
    SlitherBodyPhysics? m_BodyPhysics;
    string m_SlitherName = "";

    /// <summary>0 until something was heard.</summary>
    public uint ID => m_HeadInfo?.id ?? 0;
    public float Width => m_HeadInfo?.width ?? 0;
    public float Score => m_PlayerInfo?.score ?? 0;
    public int Rank => m_PlayerInfo?.playerRank ?? 0;
    public int ContinueKill => m_PlayerInfo?.continueKillCount ?? 0;
    public int TotalKill => m_PlayerInfo?.totalKillCount ?? 0;
    public int CompositeScore => (int)m_CompositeScore;
    public SlitherHeadInfo? HeadInfo => m_HeadInfo;
    public SlitherBody Body => m_Body;

    /// <summary>Country and region, as the name tag shows them.</summary>
    public string? Area { get; set; }

    /// <summary>Never null; its object is called the same.</summary>
    public string name
    {
        get => m_SlitherName;
        set => Owner.Name = m_SlitherName = value ?? "";
    }

    protected override void OnCreated()
    {
        m_Body = Owner.Get<SlitherBody>()!;
        m_BodyPhysics = Owner.Get<SlitherBodyPhysics>();
        Owner.Name = m_SlitherName;
    }

    public void Sync(uint id) => m_HeadInfo = (m_HeadInfo ?? default) with { id = id };

    public void Sync(SlitherHeadInfo info)
    {
        m_HeadInfo = info;
        // The body measures its length itself.
        m_Body.SetHead(info.head, info.speed, 0, info.width);
        m_BodyPhysics?.Sync(info.head, info.speed);
    }

    /// <summary>The list is kept, not copied: head first.</summary>
    public void Sync(IList<Vector2> points)
    {
        m_Body.SetBody(points);
        m_BodyPhysics?.Sync(points);
    }

    public void Sync(uint id, Vector2 speed, float width, IList<Vector2> points)
    {
        SlitherHeadInfo info = (m_HeadInfo ?? default) with { id = id, width = width, speed = speed };
        if (points.Count > 0) info.head = points[0];
        m_HeadInfo = info;
        m_Body.SetBody(speed, width, points);
        m_BodyPhysics?.Sync(speed, points);
    }

    /// <summary>Takes over figures that are told of the player's own snake alone.</summary>
    public void Sync(SlitherPlayerInfo playerInfo, float compositeScore) => (m_PlayerInfo, m_CompositeScore) = (playerInfo, compositeScore);
}
