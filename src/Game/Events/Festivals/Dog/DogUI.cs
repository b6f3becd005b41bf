using GameMessages;

namespace Game;

/// <summary>Base of the dog's two pages. It shows what the tributes have put into the presents, and lets the dog speak.</summary>
public abstract class DogUI : UIEventListener
{
    const int c_TributesAPart = 3, c_HelpID = 1009;
    const float c_SpeakSeconds = 2;

    /// <summary>What the dog gets to wear and own, one for every three tributes.</summary>
    public SceneObject[] m_DogImages;

    /// <summary>A present for each day.</summary>
    public DogAwardItem[] m_AwardItem;

    public string[] m_DogWords;
    public SceneObject m_DogSpeak;
    public Button m_DogSpeakButton;
    public CommonHelpPopupUI m_Help;

    protected int m_Cost, m_TributeTimes, m_HadTributeTimes;

    int m_wordIndex = -1;

    /// <summary>How many of an item so many tributes have added.</summary>
    public static int Pooled(int itemID, int tributes) => LocalResources.DogAward.Where(row => row.Id <= tributes)
        .SelectMany(static row => row.ItemId.Zip(row.Amount)).Where(added => added.First == itemID).Sum(static added => added.Second);

    public override void OnEnterUI(int param)
    {
        DogSpeakHide();
        // Each day has its own tributes, or another present.
        Opening.Follow(ref OverDayChecker.OnOverDay, Fetch);
    }

    protected virtual void Fetch() =>
        Opening.Send(new HttpRequestDogInfo(), answer =>
        {
            (m_Cost, m_TributeTimes, m_HadTributeTimes) = (answer.cost, answer.tributeTimes, answer.hadTributeTimes);
            SetText();
            SetAwardInfo(true);
        });

    /// <summary>Without words of the caller's it says its own, one after the other.</summary>
    public void DogSpeak(string speak)
    {
        if (speak == "") speak = m_DogWords[m_wordIndex = (m_wordIndex + 1) % m_DogWords.Length];
        DogSpeakHide();
        m_DogSpeak.SetActive(true);
        m_DogSpeak.GetBelow<Text>()!.Value = speak;
        m_DogSpeakButton.Interactable = false;
        Opening.After(c_SpeakSeconds, DogSpeakHide);
    }

    public void OnDogClick() => DogSpeak("");

    public void OnHelp() => CommonHelpPopupUI.Show(m_Help, c_HelpID, true, true, null);

    protected virtual void SetText() { }

    protected void SetAwardInfo(bool isFirst)
    {
        foreach ((int i, DogAwardItem slot) in m_AwardItem.Index())
            if (LocalResources.DropItemTable.Find(LocalResources.DogDailyAward.Find(i + 1)?.ItemId ?? 0) is { } item)
                slot.SetInfo(item, Pooled(item.Id, m_HadTributeTimes), animate: !isFirst);
        foreach ((int i, SceneObject part) in m_DogImages.Index()) part.SetActive(i < m_HadTributeTimes / c_TributesAPart);
    }

    void DogSpeakHide()
    {
        Opening.Cancel(DogSpeakHide);
        m_DogSpeakButton.Interactable = true;
        m_DogSpeak.SetActive(false);
    }
}
