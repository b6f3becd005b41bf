/*
 * Walks the player through the application to end an account, one step at a time in mApplyPageSt.
 * Outside a test, ToLogoffAboutPage tells the servers first and shows the explanation when they
 * have answered; the agreement and the form follow. Submit and SubmitMobile both end in Apply, the
 * second by way of a confirm dialog. After the reply the form is emptied and the state is read
 * again, so UpdateUI draws what comes next.
 */
using GameMessages;

namespace Game;

// The steps of an application.
public partial class DuvizidLogOffUI
{
    public enum Step { Start, Explanation, Agreement, Form }

    /// <summary>An object for each step.</summary>
    public UIState<Step> mApplyPageSt;
    public Toggle m_AgreeCheck;
    public InputField m_NameInput, m_QQInput, m_IDInput;
    public RawImage m_PreviewImg;

    /// <summary>A photo's longer side must have more pixels.</summary>
    public int UploadPhotoLimitSize = 300;

    string mUploadUrl = "";

    public static string PolicyUrl => GameServer.Address + "/hide/protocol_channel.html";

    bool IsOnAgreement => mApplyPageSt.State == Step.Agreement;

    public void ToLogoffAboutPage()
    {
        if (isTest) Explain();
        else Send(Command.Open, Explain);

        void Explain()
        {
            // A refused or withdrawn application may still be on display, so the progress goes
            // back to Applying before the steps are shown.
            mProgressSt.State = Progress.Applying;
            ShowStep(Step.Explanation);
        }
    }

    public void ToLogoffPolicyPage() => ShowStep(Step.Agreement);
    public void PolicyClick() => AndroidSDKAdapter.Instance?.ShowEmbedUrl("注销协议", PolicyUrl);

    public void ToLogoffSubmitPage()
    {
        if (!HasAgreed()) return;
        ShowStep(Step.Form);
        ForgetForm();
    }

    /// <summary>The next one at this machine must not find it.</summary>
    public override void OnExitUI()
    {
        ForgetForm();
        m_AgreeCheck.IsOn = false;
    }

    public void Submit()
    {
        // On the agreement only the tick is asked for, and the fields go out as they are; on any
        // other step the form is checked.
        if (IsOnAgreement ? HasAgreed() : IsFormRight()) Apply();
    }

    /// <summary>A phone asks for no form, but once more.</summary>
    public void SubmitMobile()
    {
        if (!IsOnAgreement || HasAgreed()) ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.ConfirmogOffUI, null, Apply, null);
    }

    public void UploadPhoto() => UploadPhotoManager.Inst?.StartUploadSquare(PictureType.WIN_DUVIZID_LOGOFF, UploadPhotoLimitSize, (preview, url) =>
    {
        // The upload can outlast the page, and a late photo would fill the form that OnExitUI has
        // emptied.
        if (Opening.Ended) return;
        UILobby.Current?.ShowTips(Localization.UploadSucces);
        ShowPhoto(url, Pictures.Decode(preview)?.ToTexture(() => Pictures.Decode(preview)));
    });

    void Apply()
    {
        if (isTest) Sent();
        else Opening.OnceForPlayer(new HttpRequestLogoff
        {
            name = m_NameInput.Value, qq = m_QQInput.Value, id = m_IDInput.Value, url = mUploadUrl,
        }, _ => Sent());

        void Sent()
        {
            UILobby.Current?.ShowTips("提交成功，等待审核");
            ForgetForm();
            if (isTest) Pretend(Progress.UnderReview);
            else Refresh();
        }
    }

    bool HasAgreed()
    {
        if (!m_AgreeCheck.IsOn) UILobby.Current?.ShowTips(Localization.PrivateAccountPolicAgreement);
        return m_AgreeCheck.IsOn;
    }

    bool IsFormRight()
    {
        string id = m_IDInput.Value.Trim();
        // Name and number are required; the QQ number and the photo aren't looked at.
        string? fault = m_NameInput.Value.Trim() == "" || id == "" ? Localization.RealNameRegisterNone
            : IdentityNumber.IsValid(id) ? null : Localization.RealNameRegisterVerificationError;
        UILobby.Current?.ShowTips(fault);
        return fault == null;
    }

    void ShowStep(Step step) => mApplyPageSt.State = step;

    void ForgetForm()
    {
        m_NameInput.Value = m_QQInput.Value = m_IDInput.Value = "";
        ShowPhoto("", null);
    }

    void ShowPhoto(string url, Texture? preview)
    {
        // The old texture is released before the new one takes its place. Address and preview
        // change together; a photo that can't be decoded keeps its address for Apply, but the
        // image is hidden.
        m_PreviewImg.Texture?.Dispose();
        (mUploadUrl, m_PreviewImg.Texture) = (url, preview);
        m_PreviewImg.Owner.SetActive(preview != null);
    }
}
