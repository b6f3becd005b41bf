using GameMessages;
using LightUI;

namespace Game;

/// <summary>Finds players by name or number; without a text it recommends some. It searches again whenever it is shown.</summary>
public class SocialViewSearchPageUI : SocialViewUI
{
    public enum Result { Recommended, Found }

    public InputField m_SearchAccountName;
    public UIState<Result> m_ResultType;

    public override void OnEnterUI(int param) { }
    public override void OnExitUI() { }

    public void OnClickSearch() => Search(anew: true);

    public void OnClearSearch()
    {
        m_SearchAccountName.Value = "";
        OnClickSearch();
    }

    protected override void OnInit() { }

    // In the next frame, when the list below it is there too.
    protected override void OnEnabled() => this.DrawSoon(SearchAgain);

    /// <summary>Back from a player's space, the list stays where it was.</summary>
    void SearchAgain() => Search(anew: false);

    void Search(bool anew)
    {
        string text = m_SearchAccountName.Value;
        if (text != "" && !GameSettings.ValidateName(text)) return;
        if (anew) ClearItems();
        m_ResultType.State = text == "" ? Result.Recommended : Result.Found;
        if (text == "") this.RenewScope().Send(new HttpRequestRecommendFriend { others = anew }, Show);
        else this.RenewScope().Send(new HttpRequestSearchAccount { searchAccountName = text }, Show);
    }

    void Show(HttpResponseSearchAccount answer) => m_UIDataScrollView.SetItems(
        CommonDataCollection.Rows(Enumerable.Range(0, answer.roleID?.Length ?? 0), i => CommonDataCollection.Of("answer", answer).With("infoID", i)));
}
