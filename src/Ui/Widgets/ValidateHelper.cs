using System.Text.RegularExpressions;

namespace Fletchwise.Ui.Widgets;

/// <summary>What a form looks at before it asks the server.</summary>
public static partial class ValidateHelper
{
    private const int MobilePhoneLength = 11;

    public static bool IsEmail(string email) => Email().IsMatch(email);

    public static bool IsMobilePhone(string phone) => phone.Length == MobilePhoneLength;

    // A plain end would let a line feed follow.
    [GeneratedRegex(@"^\w+([-+.']\w+)*@\w+([-.]\w+)*\.\w+([-.]\w+)*\z", RegexOptions.IgnoreCase)]
    private static partial Regex Email();
}
