/*
 * Draws the share of rounds played as a bar, and compares it with the share remembered in the
 * preferences to decide whether it moves or jumps. The subclasses first set the state of their
 * tags and then call MoveTo, which draws and remembers. An order the other way round would break
 * the animation, because PutOut saves the tag's finished state and Light restores it when the bar
 * arrives.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A bar of the day's rounds. It moves only for progress that the player hasn't seen, and forgets that after four days.</summary>
public abstract class RoundProgress : Component
{
    public const string UnionMatchPreliminaryProgressKey = "UNION_MATCH_PRELIMINARY_PROGRESS",
        UnionMatchPreliminarySaveProgressTimeKey = "UNION_MATCH_PRELIMINARY_SAVE_PROGRESS";

    const int c_Remembered = 4 * UtcTimeStamp.DAYSECOND;

    public bool m_IsKnockout;
    public Image m_Slider;
    public SceneObject m_TagsContainer;

    float LastProgress;

    /// <summary>
    /// The knockout and the preliminary remember their progress apart.
    /// </summary>
    public string ProgressKey => UnionMatchPreliminaryProgressKey + (m_IsKnockout ? "_Knockout" : "");
    public virtual string SaveProgressKey => UnionMatchPreliminarySaveProgressTimeKey;

    protected override void OnCreated()
    {
        (m_Slider.FillAmount, LastProgress) = (0, GetPrefValueFloat(ProgressKey));
        if (UtcTimeStamp.Now - GetPrefValueInt(SaveProgressKey) > c_Remembered) Remember(0);
    }

    protected void MoveTo(float progress, PreliminaryProgressItem? destination)
    {
        // Covers a page opened again at the same progress, and a lower one on a new day; neither
        // is animated.
        if (progress <= LastProgress) m_Slider.FillAmount = progress;
        else
        {
            destination?.PutOut();
            this.Animate(LastProgress, progress, .5f, value => m_Slider.FillAmount = value).OnComplete(() => destination?.Light());
        }
        // A new day begins from the front again.
        if (progress != LastProgress) Remember(progress);
    }

    void Remember(float progress)
    {
        // Field and preference are set together, so MoveTo can compare with the field alone.
        SetPrefValue(ProgressKey, LastProgress = progress);
        SetPrefValue(SaveProgressKey, UtcTimeStamp.Now);
    }
}

/// <summary>With the tags of its template: medals in the preliminary, scores in the knockout.</summary>
public class PreliminaryProgress : RoundProgress
{
    /// <summary>
    /// In the knockout the save time is kept by stage, so a new stage doesn't take over the time of
    /// the one before.
    /// </summary>
    public override string SaveProgressKey => base.SaveProgressKey + (m_IsKnockout ? $"_{UnionMatchTypeManager.GetMatchType()}" : "");

    public void SetInfo(int completeRounds, int[]? cups)
    {
        List<PreliminaryProgressItem> tags = m_TagsContainer.GetAllBelow<PreliminaryProgressItem>();
        foreach ((int i, PreliminaryProgressItem tag) in tags.Index())
        {
            if (m_IsKnockout) tag.SetKnockoutInfo(i < completeRounds, cups?.ElementAtOrDefault(i) ?? 0);
            else tag.SetInfo(i, cups, completeRounds, tags.Count);
        }
        // Two of five rounds give 0.4 and the second tag. With no round played the index is -1,
        // which yields null, and no tag is lit.
        MoveTo((float)completeRounds / Math.Max(1, tags.Count), tags.ElementAtOrDefault(completeRounds - 1));
    }
}

/// <summary>With a tag for each round that the room names for today.</summary>
public class UnionMatchProgressInday : RoundProgress
{
    const int Max_Tags = 10, space = 72;

    public PreliminaryProgressItem m_Template;

    public void SetProgress(HttpResponseUnionMatchRoomInfo info)
    {
        // A maxRound of 5 and an addRound of 1 give six tags, of which SetInfo marks the sixth as
        // added.
        int today = Math.Clamp(info.maxRound + info.addRound, 1, Max_Tags);
        SceneObject track = m_Slider.Owner.Parent!;
        // Measured by the gaps between the tags: six tags need 5 * 72 = 360.
        track.Size = track.Size with { X = (today - 1) * space };
        var tags = m_TagsContainer.Fill(m_Template, Enumerable.Range(0, today), (tag, i) => tag.SetInfo(i, info.cups, info.curRound, info.maxRound));
        // The first tag stands at the bar's start, so round 3 of six tags is 2 / 5 = 0.4, just at
        // the third tag. Before the first round the value would be negative and is held at 0.
        MoveTo(Math.Clamp((info.curRound - 1f) / Math.Max(1, today - 1), 0, 1), tags.ElementAtOrDefault(Math.Min(info.curRound, today) - 1));
    }
}

/// <summary>One round: not played, played with a medal, or played without.</summary>
public class PreliminaryProgressItem : Component
{
    public UIState<Round> m_State;
    public UIState<Cup> m_Medal;
    public SceneObject m_Effect, m_Added;
    public Text m_Score;

    Round m_Reached;

    public enum Round { Ahead, Medal, Played }
    public enum Cup { Gold = 1, Silver, Bronze }

    public void SetInfo(int i, int[]? cups, int curRound, int maxRound)
    {
        int cup = cups?.ElementAtOrDefault(i) ?? 0;
        m_State.State = i >= curRound ? Round.Ahead : cup is >= 1 and <= 3 ? Round.Medal : Round.Played;
        // Cup has no member for 0. Without a medal this gives Gold, but m_State isn't Medal then.
        m_Medal.State = (Cup)Math.Clamp(cup, 1, 3);
        m_Score.Value = "";
        m_Added.SetActive(i >= maxRound);
    }

    public void SetKnockoutInfo(bool complete, int score)
    {
        m_State.State = complete ? Round.Played : Round.Ahead;
        m_Score.Value = complete ? StringUtility.Format(Localization.ScoreTipsFormat, score) : "";
    }

    /// <summary>Until <see cref="Light"/>: the bar is still on its way here.</summary>
    public void PutOut() => (m_Reached, m_State.State) = (m_State.State, Round.Ahead);

    /// <summary>
    /// Needs PutOut before it, which alone sets m_Reached.
    /// </summary>
    public void Light()
    {
        m_State.State = m_Reached;
        m_Effect.Copy(Owner);
    }
}
