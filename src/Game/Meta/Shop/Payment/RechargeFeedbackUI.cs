/*
 * Edits one FeedbackInfo from opening to sending. OnEnterUI reads it from the stored JSON, the
 * input and picture callbacks write each change into it, and OnExitUI stores it again. OnSubmit
 * sends it only when every check passes. The answer then empties the time and the pictures but
 * leaves the contact for the next report.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Reports a purchase that never arrived: a contact, the time of the payment, and two screenshots. What was typed is kept for later.</summary>
public class RechargeFeedbackUI : UIEventListener
{
    const string FEEDBACK_INFO_KEY = "FEEDBACK_INFO_KEY", c_TimeFormat = "yyyyMMddHHmm";

    public Text m_AccountName;
    public InputField m_QQInfo, m_Time;
    public SceneObject m_TimeTips;
    public List<PictureItem> m_Pictures;

    FeedbackInfo m_FeedbackInfo = new();

    public override void OnEnterUI(int param)
    {
        // Without stored text, or when TryRead yields null, the form starts from a new
        // FeedbackInfo.
        m_FeedbackInfo = (GetPrefValue(FEEDBACK_INFO_KEY, "") is { Length: > 0 } stored ? Json.TryRead<FeedbackInfo>(stored) : null) ?? new();
        // Stored picture addresses are dropped at each opening, as the items below also start
        // empty. There must be one slot per PictureItem, because the callbacks write by that
        // index.
        m_FeedbackInfo.picUrls = ArrayUtility.Create(m_Pictures.Count, "");
        m_AccountName.Value = LoginInfo?.accountName ?? "";
        m_QQInfo.Value = m_FeedbackInfo.qq ?? "";
        m_Time.Value = m_FeedbackInfo.time ?? "";
        m_Time.Placeholder?.Value = UtcTimeStamp.NowDateTime.ToString(c_TimeFormat);
        m_TimeTips.SetActive(false);
        foreach ((int i, PictureItem picture) in m_Pictures.Index()) picture.SetInfo(i, "", OnUploadSuccess, OnDeleteSuccess);
    }

    public override void OnExitUI() => SetPrefValue(FEEDBACK_INFO_KEY, Json.Write(m_FeedbackInfo));

    public void OnUploadSuccess(int idx, string url) => m_FeedbackInfo.picUrls[idx] = url;
    public void OnDeleteSuccess(int idx) => m_FeedbackInfo.picUrls[idx] = "";
    public void OnQQValueChanged() => m_FeedbackInfo.qq = m_QQInfo.Value;
    /// <summary>
    /// Trimmed because OnSubmit compares the length, and a trailing space would count.
    /// </summary>
    public void OnTimeValueChanged() => m_FeedbackInfo.time = m_Time.Value.Trim();

    public void OnSubmit()
    {
        FeedbackInfo info = m_FeedbackInfo;
        string? fault = null;
        // The first failing check decides the tip. The time is measured by length against the 12
        // characters of c_TimeFormat, so 10 digits bring the format tip. An empty string in
        // picUrls marks a slot without a picture, so all slots must be filled.
        if (string.IsNullOrEmpty(info.qq) || string.IsNullOrEmpty(info.time)) fault = Localization.InvalidInputTips;
        else if (info.time.Length != c_TimeFormat.Length) fault = Localization.InvalidTimeFormatTips;
        else if (info.picUrls.Contains("")) fault = Localization.InvalidFeedbackTips;
        m_TimeTips.SetActive(fault == Localization.InvalidTimeFormatTips);
        if (fault != null) UILobby.Current?.ShowTips(fault);
        else Opening.OnceForPlayer(new HttpRequestFeedbackRechargeError { qq = info.qq, time = info.time, picUrls = info.picUrls }, _ =>
        {
            (info.time, info.picUrls) = ("", ArrayUtility.Create(m_Pictures.Count, ""));
            UILobby.Current?.ShowTips(Localization.SubmitSuccessTips);
            Owner.Get<UIPopup>()?.GoBack();
        });
    }
}
