using GameMessages;

namespace Game;

/// <summary>One contestant at the end of a jackpot: the beans won or lost, and the talents that were dealt.</summary>
public class InGameJackpotResultItem : Component
{
    public HeadItem avatar;
    public Text accountName;

    /// <summary>The second stands in for a reward of 0.</summary>
    public Text reward, notice;

    /// <summary>Why the winner got less than was due, and the button that opens that.</summary>
    public SceneObject tip, infoButton;

    /// <summary>Marks who has no beans left.</summary>
    public SceneObject playedOut;
    public TalentedSkillInfoItem[] skillInfoItems = [];
    public SceneObject m_HighlightVFX;

    public void Set(JackpotSummaryRankInfo entry, Color textColor, bool tipShow)
    {
        avatar.SetInfo(entry.nameInfo.id, entry.nameInfo.publicInfo);
        reward.Value = (entry.sugarBean < 0 ? "-" : "+") + StringUtility.FormatAmount(Math.Abs((long)entry.sugarBean));
        reward.Owner.SetActive(entry.sugarBean != 0);
        notice.Owner.SetActive(entry.sugarBean == 0);
        accountName.Color = reward.Color = notice.Color = textColor;
        tip.SetActive(entry.showTip > 0 && tipShow);
        infoButton.SetActive(entry.showTip > 0 && !tipShow);
        playedOut.SetActive(entry.showTip < 0);
        m_HighlightVFX.SetActive(false);
        SkillInfo[] skills = [.. InGameTalentedSkillUI.TalentedSkillLookup.GetValueOrDefault(entry.nameInfo.id, [])
            .Select(static id => LocalResources.SkillTable.Find((int)id)).OfType<SkillInfo>()];
        foreach ((int i, TalentedSkillInfoItem item) in skillInfoItems.Index())
        {
            item.Owner.SetActive(i < skills.Length);
            if (i < skills.Length) item.Set(skills[i]);
        }
    }

    public void OnInfoButtonClicked() => tip.SetActive(!tip.ActiveSelf);

    public void PlayHighlightVFX() => m_HighlightVFX.ShowAnew();
}
