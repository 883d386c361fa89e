@echo off
setlocal
rem Builds, and runs all tests that do not need Linux. With arguments, they go to `dotnet test`.
set options=%*
if not defined options set options=--filter "Needs!=Linux"
dotnet test "%~dp0." -c Release %options%
