namespace Game;

// Prompts explain a talent the first few times that it does something, one after another.
public partial class InGameTalentedSkillUI
{
    sealed class SkillPrompt(string title, string text)
    {
        public readonly string title = title, text = text;
        public int count;
        public double nextDisplayTime;
    }

    const float c_FigureSeconds = 1.8f;

    /// <summary>Prompts and figures, which share the place of the bottom banners.</summary>
    public SceneObject m_Told;
    public SceneObject m_PromptPane;
    public Text m_PromptTitle, m_PromptLabel;
    public AudioItem? m_ActivatePromptClip;
    public float m_PromptDuration = 2;

    readonly Queue<SkillPrompt> m_PromptDisplayQueue = new();
    readonly Dictionary<int, SkillPrompt> m_PromptLookup = [];
    bool m_PlayActivateSFX;

    /// <param name="count">How often it may be shown in a match.</param>
    /// <param name="cooldown">Seconds until it may come again.</param>
    public void QueuePrompt(int skillId, string title, string text, int count, float cooldown)
    {
        if (!m_PromptLookup.TryGetValue(skillId, out SkillPrompt? prompt)) m_PromptLookup[skillId] = prompt = new SkillPrompt(title, text);
        else if (prompt.count >= count || Clock.RealTime < prompt.nextDisplayTime) return;
        (prompt.count, prompt.nextDisplayTime) = (prompt.count + 1, Clock.RealTime + cooldown);
        m_PromptDisplayQueue.Enqueue(prompt);
    }

    /// <summary>Once for each player a talent says what it does, also one that never has anything else to tell.</summary>
    void Introduce(SkillInfo skill)
    {
        string key = $"Talent {skill.Id}";
        if (LocalPlayerDatabase.GetPrefValue(key)) return;
        LocalPlayerDatabase.SetPrefValue(key, true);
        m_PromptDisplayQueue.Enqueue(new SkillPrompt(skill.SkillName, skill.DescInBattle));
    }

    public void DisplayPrompt(string title, string text)
    {
        (m_PromptTitle.Value, m_PromptLabel.Value) = (title, text);
        m_PromptPane.SetActive(true);
        this.After(m_PromptDuration, HidePrompt);
    }

    public void HidePrompt() => m_PromptPane.SetActive(false);

    protected override void OnFrame()
    {
        m_Told.SetActive(!InGameSlogans.IsBottomCovered);
        if (m_Figures.Count > 0 && InGameSlogans.TakeBottom(c_FigureSeconds)) DisplayNotification(m_Figures.Dequeue());
        if (m_PromptDisplayQueue.Count == 0 || !InGameSlogans.TakeBottom(m_PromptDuration)) return;
        SkillPrompt prompt = m_PromptDisplayQueue.Dequeue();
        if (m_PlayActivateSFX) SoundManager.PlayOnce(m_ActivatePromptClip);
        m_PlayActivateSFX = false;
        DisplayPrompt(prompt.title, prompt.text);
    }
}
