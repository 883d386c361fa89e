using Ostrel.JSON;
using static Ostrel.Android.OstrelHelper;

namespace Ostrel.Android;

public sealed class OstrelUsersAndroid : OstrelUsers
{
    private readonly JavaObject ostrelUsersClass = Class("OstrelUsers");

    private JavaObject Users => ostrelUsersClass.CallForObject("instance");

    public override void setUserId(string userId) => Users.Call("setUserId", userId);

    public override void logoutCurrentUser() => Users.Call("logoutCurrentUser");

    public override string generateUserIdentifier() =>
        Users.safeCallStringMethod("generateUserIdentifier") ?? "";

    public override OstrelUser? getCurrentUser()
    {
        if (Users.Call<JavaObject>("getCurrentUser") is not { } user)
            return null;
        return new(Text("userId"), Time("loginTime"), Time("registerTime"));

        string Text(string key) => androidToStringMethod(user.Call<object>("objectForKey", key));
        long Time(string key) => long.TryParse(Text(key), out long seconds) ? seconds : 0;
    }

    public override void sendUserJsonData(Dictionary<string, object?> jsonData)
    {
        JavaObject users = Users;
        users.Call("sendUserJsonData", users, Json.Serialize(jsonData, prettyPrint: true));
    }

    public override void markCheaterWithFailInt(int failInt, int trueInt, string comment) =>
        Users.Call("markUserAsCheater", failInt, trueInt, comment);
}
